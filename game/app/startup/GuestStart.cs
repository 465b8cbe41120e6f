namespace Game.App.Startup;

/// <summary>The shortest way into the game: a guest logs in, gets a boxer if he has none, and goes on to the lobby.</summary>
public sealed class GuestStart : SceneComponent
{
    QuorinsResult? _result;

    protected override void Started()
    {
        _ = UIManager.instance;
        StringTable.Language = StringTable.DefaultLanguage;
        ContainerLoader.ReadAll();
        SoundManager.Init();
        StartRoutine(Begin());
    }

    IEnumerator Begin()
    {
        if (GameService.hasGameToken)
            GameService.Login(Take);
        else
            GameService.Login(PlatformType.GUEST, Take);
        yield return StartRoutine(Answer());

        GameService.LoadGameData(-1, null, (result, it) =>
        {
            if (result.isSuccess)
                AccountDataManager.instance.Init(it);
            Take(result);
        });
        yield return StartRoutine(Answer());

        if (!AccountDataManager.isCreated)
            yield return StartRoutine(MakeBoxer());

        Scenes.Load("main");
    }

    IEnumerator MakeBoxer()
    {
        var name = "";
        CharacterService.RequestRecommentNickname((result, free) =>
        {
            name = free;
            Take(result);
        });
        yield return StartRoutine(Answer());

        var face = CharacterCustomizeTable.Instance.GetItem(CostumeType.FACE)![0].itemId;
        CharacterService.RequestCreateCharacter(name, "", QuorinsNative.GetCountryCode(), face, (result, _) => Take(result));
        yield return StartRoutine(Answer());
    }

    void Take(QuorinsResult result) => _result = result;

    /// <summary>After a refusal the player can begin again.</summary>
    IEnumerator Answer()
    {
        while (_result == null)
            yield return null;

        if (!_result.isSuccess)
        {
            UIPopupShortcut.CreateServerRequestFailed(_result, () => QuorinsKitController.Instance.Restart());
            StopRoutines();
        }
        _result = null;
    }
}
