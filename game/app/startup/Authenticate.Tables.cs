namespace Game.App.Startup;

public sealed partial class Authenticate
{
    const string ACCEPT_TERMS = "AcceptTerms";

    /// <summary>Only the home market asks for it. Kept for the device.</summary>
    public static bool IsAcceptedTerms
    {
        get => !QuorinsNative.IsDomestic() || CommonUtil.GetIntLocalPrefs(ACCEPT_TERMS) != 0;
        private set => CommonUtil.SetIntLocalPrefs(ACCEPT_TERMS, value ? 1 : 0);
    }

    /// <summary>The patch server lets this client in.</summary>
    public void OnProgressResourcesDownload(string resourcesUrl, string resourcesKey)
    {
        _dataDownloadSystem.CheckResourcesDownload(resourcesUrl, resourcesKey);
        ZyvKitHelper.RequestNotice(null);
        _loginPanel.Show(false);
    }

    /// <summary>The resources are in place.</summary>
    void StartContainerLoading(ResourcesData resourceData)
    {
        LogManager.UserAction(LogBase.ActionName.RESOURCE_DOWNLOAD);
        MarketingToolManager.instance.UserAction(MarketingBase.ActionName.RESOURCE_DOWNLOAD);
        ContainerLoader.instance.downloaded = Path.Combine(resourceData.quorinsDirPath, QuorinsResources.xmlDirName);
        var resourceKey = resourceData.resourceKey;
        if (IsAcceptedTerms)
        {
            StartRoutine(DoContainerLoaderLoad(resourceKey, OnContainerLoadDone));
            return;
        }
        SetWait(true);
        StartRoutine(DoContainerLoaderLoad(resourceKey, OnContainerLoadDoneForDontAcceptedTerms));
    }

    void ShowLoadingProcessText() => _loadingPanel.SetState(UILoadingPanel.State.Default, eLoadingProcessType.TableDataLoading);

    IEnumerator DoContainerLoaderLoad(string resourceKey, Action callback)
    {
        // While the tables are built nobody waits for the next frame.
        Clock.targetFrameRate = 1000;
        var isWhole = true;
        yield return MonoBehaviorEx.StartCoroutine(this, ContainerLoader.instance.Load(resourceKey), fault =>
        {
            isWhole = false;
            OnContainerLoadFailed(fault);
        });
        Clock.targetFrameRate = 30;
        if (!isWhole)
            yield break;

        ResourceManager.InitAssetBundleTable();
        SoundManager.Reset();
        SoundManager.Init();
        callback();
    }

    /// <summary>What was downloaded is fetched anew, since a damaged table stays damaged.</summary>
    void OnContainerLoadFailed(Exception fault)
    {
        SetWait(false);
        Log.Warning($"The tables can't be used: {fault.Message}");
        CrashReporter.Report($"{fault}");
        QuorinsResources.DiscardResources();
        Prompts.current.ShowSystemError("SYSTEM_POPUP_TITLE_WARNING", "ZR_LOADING_CONTAINERLOADER_FAIL", restart: true);
    }

    void OnContainerLoadDone() => PreProcessLogin(_logInSystem.Login);

    void OnContainerLoadDoneForDontAcceptedTerms()
    {
        SetWait(false);
        _loadingPanel.SetState(UILoadingPanel.State.Hide, eLoadingProcessType.AcceptingTerms);
        _loginPanel.Show(false);
        UIPopupUtil.ShowPopup(UITermsPopup.NAME, new()
        {
            { UITermsPopup.INTENT_ONALLOW, (Action<bool>)OnAllowAccetedTerms },
            { UITermsPopup.INTENT_ONCLICK, (Action)OnCompleteAccetedTermsAlert },
        });
    }

    void OnAllowAccetedTerms(bool success) => IsAcceptedTerms = success;

    void OnCompleteAccetedTermsAlert()
    {
        if (IsAcceptedTerms)
            PreProcessLogin(() =>
            {
                _loadingPanel.SetState(UILoadingPanel.State.Default, eLoadingProcessType.AcceptingTerms);
                _logInSystem.Login();
            });
    }

    /// <summary>Partners learn of the player only after he was asked. A phone of one maker would ask a second time here.</summary>
    static void PreProcessLogin(Action loginAction) => AdConsentManager.instance.SetGDPR(() =>
    {
        LogManager.instance.Init();
        loginAction();
    });
}
