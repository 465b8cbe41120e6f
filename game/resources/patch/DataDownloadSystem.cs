namespace QuorinsKit;

/// <summary>
/// The title's talk with the player about downloads: it looks what is missing, tells its size, fetches it, and hands over the
/// resources. Whatever fails ends in a message from which the game starts again.
/// </summary>
public sealed class DataDownloadSystem(
    Action? onDownload, Action<ResourcesData>? onResult, DataDownloadSystem.ShowPopup? onShowCommonPopupCallback)
{
    public const double MEGA_BYTE_SIZE = 1_048_576.0;
    public const string NEED_RESOURCES_DOWNLOAD_TITLE = "NEED_RESOURCES_DOWNLOAD_TITLE";
    public const string NEED_RESOURCES_DOWNLOAD_DESC = "NEED_RESOURCES_DOWNLOAD_Desc";
    public const string NEED_RESOURCES_ERROR_FORMAT = "NEED_RESOURCES_{0}_ERROR";
    public const string ZR_LOADING_DOWNLOAD_FAIL = "ZR_LOADING_DOWNLOAD_FAIL";

    /// <summary>A download starts: the loading screen can follow <see cref="QuorinsResources.DownloadProgress"/>.</summary>
    Action? _onResourcesDownloading = onDownload;
    Action<ResourcesData>? _onSyncResult = onResult;
    ShowPopup? _onShowCommonPopupAction = onShowCommonPopupCallback;

    /// <summary>A message with one button.</summary>
    public delegate void ShowPopup(string title, string message, OnClickAction action);

    /// <summary>Bytes of the download that was offered last.</summary>
    public long _downloadTotalFileSize { get; private set; }

    public void CheckResourcesDownload(string resourceUrl, string resourceKey) =>
        QuorinsResources.Check(resourceUrl, resourceKey, OnCheckResourcesData);

    /// <summary>Nobody listens any more. Messages about failures are still shown.</summary>
    public void Release() => (_onResourcesDownloading, _onSyncResult, _onShowCommonPopupAction) = (null, null, null);

    void OnCheckResourcesData(QuorinsResult check_result, ResourcesCheckData? check_data)
    {
        if (check_result.isSuccess)
        {
            LogManager.UserAction(LogBase.ActionName.RESOURCE_CHECK);
            MarketingToolManager.instance.UserAction(MarketingBase.ActionName.RESOURCE_CHECK);
        }
        if (check_data is { needOriginDownload: true })
            ShowDownloadProcess(check_data, isOriginResources: true);
        else
            CheckAgainResourceCallback(check_result, check_data);
    }

    /// <summary>Packs are out of the way.</summary>
    void CheckAgainResourceCallback(QuorinsResult check_result, ResourcesCheckData? check_data)
    {
        if (!check_result.isSuccess || check_data == null)
            ShowError(ZR_LOADING_DOWNLOAD_FAIL);
        else if (check_data.needDownload)
            ShowDownloadProcess(check_data, isOriginResources: false);
        else
        {
            // Packs may have brought all, and the loading screen still follows their download.
            QuorinsResources.DownloadProgress.curState = ResourceDownloadProgress.State.Complete;
            OnProcessSyncResult(check_result, check_data.resourcesData);
        }
    }

    /// <summary>What comes from this machine costs the player neither time nor money, so he is not asked.</summary>
    void ShowDownloadProcess(ResourcesCheckData check_data, bool isOriginResources)
    {
        _downloadTotalFileSize = isOriginResources ? check_data.diffFileTotalPackSize : check_data.diffFileTotalSize;
        if (new Uri(check_data.resourceUrl).IsLoopback)
        {
            Begin();
            return;
        }

        var size = string.Create(CultureInfo.InvariantCulture, $"{Math.Max(0.1, _downloadTotalFileSize / MEGA_BYTE_SIZE):F1}MB");
        _onShowCommonPopupAction?.Invoke(
            Prompts.Text(NEED_RESOURCES_DOWNLOAD_TITLE), StringTable.Instance.Format(NEED_RESOURCES_DOWNLOAD_DESC, size) ?? size, Begin);

        void Begin()
        {
            if (isOriginResources)
                DownloadOriginResources(check_data);
            else
                OnDownloadResources(check_data);
        }
    }

    void OnDownloadResources(ResourcesCheckData checkData)
    {
        _onResourcesDownloading?.Invoke();
        QuorinsResources.Sync(checkData, OnProcessSyncResult);
    }

    void DownloadOriginResources(ResourcesCheckData checkData)
    {
        _onResourcesDownloading?.Invoke();
        QuorinsResources.SyncOrigin(checkData, (result, _) =>
        {
            if (result.isSuccess)
                QuorinsResources.Check(checkData.resourceUrl, checkData.resourceKey, CheckAgainResourceCallback);
            else
                ShowError(ZR_LOADING_DOWNLOAD_FAIL);
        });
    }

    void OnProcessSyncResult(QuorinsResult result, ResourcesData? resourceData)
    {
        if (result.isSuccess && resourceData != null)
            _onSyncResult?.Invoke(resourceData);
        else if (!result.isSuccess)
            ShowError((Consts.ClientErrorResultCode)result.errorCode switch
            {
                Consts.ClientErrorResultCode.QuorinsResourcesServerError => ErrorText("SERVER"),
                Consts.ClientErrorResultCode.QuorinsResourcesStorage => ErrorText("STORAGE"),
                Consts.ClientErrorResultCode.QuorinsResourcesNetwork => ErrorText("NETWORK"),
                _ => ZR_LOADING_DOWNLOAD_FAIL,
            });

        static string ErrorText(string culprit) => string.Format(CultureInfo.InvariantCulture, NEED_RESOURCES_ERROR_FORMAT, culprit);
    }

    static void ShowError(string messageId) => Prompts.current.ShowSystemError(NEED_RESOURCES_DOWNLOAD_TITLE, messageId, restart: true);
}
