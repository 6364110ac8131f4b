# The back key of Android 13 and later.
.class Lgame/ashdrift/Back;
.super Ljava/lang/Object;
.implements Landroid/window/OnBackInvokedCallback;

.field private final owner:Landroid/app/Activity;

.method constructor <init>(Landroid/app/Activity;)V
    .registers 2
    invoke-direct {p0}, Ljava/lang/Object;-><init>()V
    iput-object p1, p0, Lgame/ashdrift/Back;->owner:Landroid/app/Activity;
    return-void
.end method

.method static listen(Landroid/app/Activity;)V
    .registers 4
    invoke-virtual {p0}, Landroid/app/Activity;->getOnBackInvokedDispatcher()Landroid/window/OnBackInvokedDispatcher;
    move-result-object v0
    const/4 v1, 0x0
    new-instance v2, Lgame/ashdrift/Back;
    invoke-direct {v2, p0}, Lgame/ashdrift/Back;-><init>(Landroid/app/Activity;)V
    invoke-interface {v0, v1, v2}, Landroid/window/OnBackInvokedDispatcher;->registerOnBackInvokedCallback(ILandroid/window/OnBackInvokedCallback;)V
    return-void
.end method

.method public onBackInvoked()V
    .registers 2
    iget-object v0, p0, Lgame/ashdrift/Back;->owner:Landroid/app/Activity;
    invoke-virtual {v0}, Landroid/app/Activity;->onBackPressed()V
    return-void
.end method
