namespace Game.App.Startup;

public sealed partial class Authenticate
{
    const string MAIN_SCENE = "main";

    public void ShowLoginPanel(bool isActive)
    {
        _loadingPanel.SetState(
            isActive ? UILoadingPanel.State.Hide : UILoadingPanel.State.Default,
            isActive ? eLoadingProcessType.None : eLoadingProcessType.PlatformLogIn);
        _loginPanel.Show(isActive);
    }

    /// <summary>The player chose how to log in.</summary>
    public void OnClickLogin(PlatformType platform)
    {
        ShowLoginPanel(false);
        GameService.Login(platform, _logInSystem.OnLoginManually);
    }

    public void LoadGameScene()
    {
        _loadingPanel.SetState(UILoadingPanel.State.Default, eLoadingProcessType.AccountDataLoading);
        StartRoutine(LoadMain());
    }

    /// <summary>A new player has a further scene before him, which fills the second half of the bar.</summary>
    IEnumerator LoadMain()
    {
        var sceneCount = AccountDataManager.UserData == null ? 2 : 1;
        var load = Scenes.LoadAsync(MAIN_SCENE);
        while (load is { isDone: false })
        {
            _loadingPanel.DisplayProgressBar(Math.Clamp(load.progress / sceneCount, 0, 1));
            yield return null;
        }
    }
}
