# The whole screen is one page.
.class public Lgame/ashdrift/Main;
.super Landroid/app/Activity;
.implements Ljava/lang/Runnable;

.field private view:Landroid/webkit/WebView;

.method public constructor <init>()V
    .registers 1
    invoke-direct {p0}, Landroid/app/Activity;-><init>()V
    return-void
.end method

.method public onCreate(Landroid/os/Bundle;)V
    .registers 5
    invoke-super {p0, p1}, Landroid/app/Activity;->onCreate(Landroid/os/Bundle;)V
    new-instance v0, Landroid/webkit/WebView;
    invoke-direct {v0, p0}, Landroid/webkit/WebView;-><init>(Landroid/content/Context;)V
    iput-object v0, p0, Lgame/ashdrift/Main;->view:Landroid/webkit/WebView;
    invoke-virtual {v0}, Landroid/webkit/WebView;->getSettings()Landroid/webkit/WebSettings;
    move-result-object v1
    const/4 v2, 0x1
    invoke-virtual {v1, v2}, Landroid/webkit/WebSettings;->setJavaScriptEnabled(Z)V
    invoke-virtual {v1, v2}, Landroid/webkit/WebSettings;->setDomStorageEnabled(Z)V
    const/4 v2, 0x0
    invoke-virtual {v1, v2}, Landroid/webkit/WebSettings;->setMediaPlaybackRequiresUserGesture(Z)V
    new-instance v1, Lgame/ashdrift/Files;
    invoke-direct {v1, p0}, Lgame/ashdrift/Files;-><init>(Landroid/content/Context;)V
    invoke-virtual {v0, v1}, Landroid/webkit/WebView;->setWebViewClient(Landroid/webkit/WebViewClient;)V
    invoke-virtual {p0, v0}, Lgame/ashdrift/Main;->setContentView(Landroid/view/View;)V
    const-string v1, "https://ashdrift.invalid/index.html"
    invoke-virtual {v0, v1}, Landroid/webkit/WebView;->loadUrl(Ljava/lang/String;)V

    sget v0, Landroid/os/Build$VERSION;->SDK_INT:I
    const/16 v1, 33  # from then on the back key is told in another way
    if-lt v0, v1, :done
    invoke-static {p0}, Lgame/ashdrift/Back;->listen(Landroid/app/Activity;)V
    :done
    return-void
.end method

# The system's bars stay away until they are swiped in.
.method public onWindowFocusChanged(Z)V
    .registers 4
    invoke-super {p0, p1}, Landroid/app/Activity;->onWindowFocusChanged(Z)V
    iget-object v0, p0, Lgame/ashdrift/Main;->view:Landroid/webkit/WebView;
    const/16 v1, 0x1706
    invoke-virtual {v0, v1}, Landroid/webkit/WebView;->setSystemUiVisibility(I)V
    return-void
.end method

.method public onPause()V
    .registers 2
    invoke-super {p0}, Landroid/app/Activity;->onPause()V
    iget-object v0, p0, Lgame/ashdrift/Main;->view:Landroid/webkit/WebView;
    invoke-virtual {v0}, Landroid/webkit/WebView;->onPause()V
    return-void
.end method

.method public onResume()V
    .registers 2
    invoke-super {p0}, Landroid/app/Activity;->onResume()V
    iget-object v0, p0, Lgame/ashdrift/Main;->view:Landroid/webkit/WebView;
    invoke-virtual {v0}, Landroid/webkit/WebView;->onResume()V
    return-void
.end method

.method public onDestroy()V
    .registers 3
    new-instance v0, Landroid/view/View;
    invoke-direct {v0, p0}, Landroid/view/View;-><init>(Landroid/content/Context;)V
    invoke-virtual {p0, v0}, Lgame/ashdrift/Main;->setContentView(Landroid/view/View;)V
    iget-object v0, p0, Lgame/ashdrift/Main;->view:Landroid/webkit/WebView;
    invoke-virtual {v0, p0}, Landroid/webkit/WebView;->removeCallbacks(Ljava/lang/Runnable;)Z
    invoke-virtual {v0}, Landroid/webkit/WebView;->destroy()V
    invoke-super {p0}, Landroid/app/Activity;->onDestroy()V
    return-void
.end method

# The page has made a place in its history for this key, and returns there at once. Who presses it meanwhile does not end the game.
.method public onBackPressed()V
    .registers 3
    iget-object v0, p0, Lgame/ashdrift/Main;->view:Landroid/webkit/WebView;
    invoke-virtual {v0}, Landroid/webkit/WebView;->canGoBack()Z
    move-result v1
    if-eqz v1, :leave
    invoke-virtual {v0}, Landroid/webkit/WebView;->goBack()V
    return-void
    :leave
    const/4 v1, 0x1
    invoke-virtual {p0, v1}, Lgame/ashdrift/Main;->moveTaskToBack(Z)Z
    return-void
.end method

# The screen stays on while somebody plays: until three minutes after the last touch.
.method public onUserInteraction()V
    .registers 5
    iget-object v0, p0, Lgame/ashdrift/Main;->view:Landroid/webkit/WebView;
    const/4 v1, 0x1
    invoke-virtual {v0, v1}, Landroid/webkit/WebView;->setKeepScreenOn(Z)V
    invoke-virtual {v0, p0}, Landroid/webkit/WebView;->removeCallbacks(Ljava/lang/Runnable;)Z
    const-wide/32 v2, 180000
    invoke-virtual {v0, p0, v2, v3}, Landroid/webkit/WebView;->postDelayed(Ljava/lang/Runnable;J)Z
    return-void
.end method

.method public run()V
    .registers 3
    iget-object v0, p0, Lgame/ashdrift/Main;->view:Landroid/webkit/WebView;
    const/4 v1, 0x0
    invoke-virtual {v0, v1}, Landroid/webkit/WebView;->setKeepScreenOn(Z)V
    return-void
.end method
