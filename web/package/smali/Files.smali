# Answers the page's requests from the package's own files.
.class Lgame/ashdrift/Files;
.super Landroid/webkit/WebViewClient;

.field private final context:Landroid/content/Context;

.method constructor <init>(Landroid/content/Context;)V
    .registers 2
    invoke-direct {p0}, Landroid/webkit/WebViewClient;-><init>()V
    iput-object p1, p0, Lgame/ashdrift/Files;->context:Landroid/content/Context;
    return-void
.end method

.method public shouldInterceptRequest(Landroid/webkit/WebView;Landroid/webkit/WebResourceRequest;)Landroid/webkit/WebResourceResponse;
    .registers 8
    :try_start
    invoke-interface {p2}, Landroid/webkit/WebResourceRequest;->getUrl()Landroid/net/Uri;
    move-result-object v0
    invoke-virtual {v0}, Landroid/net/Uri;->getPath()Ljava/lang/String;
    move-result-object v0

    const/16 v1, 0x2e  # the kind is told by what follows the last dot
    invoke-virtual {v0, v1}, Ljava/lang/String;->lastIndexOf(I)I
    move-result v1
    add-int/lit8 v1, v1, 0x1
    invoke-virtual {v0, v1}, Ljava/lang/String;->substring(I)Ljava/lang/String;
    move-result-object v1
    invoke-static {}, Landroid/webkit/MimeTypeMap;->getSingleton()Landroid/webkit/MimeTypeMap;
    move-result-object v2
    invoke-virtual {v2, v1}, Landroid/webkit/MimeTypeMap;->getMimeTypeFromExtension(Ljava/lang/String;)Ljava/lang/String;
    move-result-object v1
    if-nez v1, :known
    const-string v1, "application/wasm"  # younger than the system's list
    :known

    iget-object v2, p0, Lgame/ashdrift/Files;->context:Landroid/content/Context;
    invoke-virtual {v2}, Landroid/content/Context;->getAssets()Landroid/content/res/AssetManager;
    move-result-object v2
    const-string v3, "page"
    invoke-virtual {v3, v0}, Ljava/lang/String;->concat(Ljava/lang/String;)Ljava/lang/String;
    move-result-object v0
    invoke-virtual {v2, v0}, Landroid/content/res/AssetManager;->open(Ljava/lang/String;)Ljava/io/InputStream;
    move-result-object v2
    :try_end
    .catch Ljava/lang/Exception; {:try_start .. :try_end} :missing

    new-instance v0, Landroid/webkit/WebResourceResponse;
    const/4 v3, 0x0
    invoke-direct {v0, v1, v3, v2}, Landroid/webkit/WebResourceResponse;-><init>(Ljava/lang/String;Ljava/lang/String;Ljava/io/InputStream;)V
    return-object v0

    :missing  # or no address of a file, as that of a picture within the page
    const/4 v0, 0x0
    return-object v0
.end method

# The system may take the page's process: the app begins anew, at once when he looks at it, otherwise when he comes back.
.method public onRenderProcessGone(Landroid/webkit/WebView;Landroid/webkit/RenderProcessGoneDetail;)Z
    .registers 5
    iget-object v0, p0, Lgame/ashdrift/Files;->context:Landroid/content/Context;
    check-cast v0, Landroid/app/Activity;
    invoke-virtual {p1}, Landroid/webkit/WebView;->getWindowVisibility()I
    move-result v1
    if-nez v1, :away
    invoke-virtual {v0}, Landroid/app/Activity;->recreate()V
    goto :done
    :away
    invoke-virtual {v0}, Landroid/app/Activity;->finish()V
    :done
    const/4 v0, 0x1
    return v0
.end method

# A page cannot close itself: it asks for this address when the game has ended.
.method public shouldOverrideUrlLoading(Landroid/webkit/WebView;Landroid/webkit/WebResourceRequest;)Z
    .registers 5
    invoke-interface {p2}, Landroid/webkit/WebResourceRequest;->getUrl()Landroid/net/Uri;
    move-result-object v0
    invoke-virtual {v0}, Landroid/net/Uri;->getPath()Ljava/lang/String;
    move-result-object v0
    const-string v1, "/closed"
    invoke-virtual {v1, v0}, Ljava/lang/String;->equals(Ljava/lang/Object;)Z
    move-result v0
    if-eqz v0, :stay
    iget-object v1, p0, Lgame/ashdrift/Files;->context:Landroid/content/Context;
    check-cast v1, Landroid/app/Activity;
    invoke-virtual {v1}, Landroid/app/Activity;->finish()V
    :stay
    return v0
.end method
