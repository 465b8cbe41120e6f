namespace Game.Features.Characters;

/// <summary>A new player makes the first boxer: a name, a country and a face. The server alone decides whether the name will do.</summary>
public sealed class UICharacterCreatePanel : UIPanelActivity, IBackable
{
    /// <summary>The waiting indicator shows for each request of this screen.</summary>
    sealed class Asking : IResponse;

    const string Greeting = "Scene_Profile_StatsTap_Greeting_OthersBase_{0:D3}", OutroName = "Character_Create_Outro";
    const int Greetings = 5;
    const string UnknownCountry = "ZZ";

    const int ServerFault = 6092, SpamName = 15002;

    readonly Asking _asking = new();

    /// <summary>All that the player can touch.</summary>
    public SceneObject contents = null!;
    public UICostumePicker _facePicker = null!;
    public UIInput inputNickname = null!;

    /// <summary>Tells what became of the name.</summary>
    public UILabelHelper guide = null!;
    public UISprite flag = null!;
    public UILabel countryName = null!;
    public UICountrySelect countries = null!;

    [Runtime]
    public string Nickname
    {
        get => inputNickname.value;
        set => inputNickname.value = value;
    }

    [Runtime] public string Country { get; private set; } = "";
    [Runtime] public int FaceId { get; private set; }

    /// <summary>What the boxer says to others.</summary>
    [Runtime] public string Reply { get; private set; } = "";

    public bool showContents
    {
        set => contents.active = value;
    }

    /// <summary>There is no way back from here, except out of the list of countries.</summary>
    public bool Back()
    {
        if (countries.sceneObject.active)
            countries.Hide();
        return true;
    }

    public override void OnEnter()
    {
        base.OnEnter();
        Reply = GetRandomReply();
        RefreshNickname(background: true);
        OnSelectCountry(CountryTable.Instance.Get(QuorinsNative.GetCountryCode()) != null ? QuorinsNative.GetCountryCode() : UnknownCountry);
        InitFacePicker();
    }

    public void OnClickRandomNickname() => RefreshNickname(background: false);

    public void OnClickCountry()
    {
        countries.SetCountry(Country);
        countries.SetSelectDelegate(OnSelectCountry);
        countries.Show();
    }

    /// <summary>Asks whether the name is free.</summary>
    public void OnCheckName()
    {
        if (Nickname.Length == 0)
        {
            guide.SetTextWithId("Scene_CharacterCreate_CharacterNickName_Desc");
            return;
        }
        Ask(true);
        CharacterService.RequestCheckDuplicatedName(Nickname, result =>
        {
            Ask(false);
            guide.SetTextWithId(result.isSuccess ? "Scene_CharacterCreate_CharacterNickName_Notice_available" : "Scene_CharacterCreate_CharacterNickName_Notice_Invalid");
        });
    }

    public void OnClickSubmit()
    {
        Ask(true);
        CharacterService.RequestCreateCharacter(Nickname, Reply, Country, FaceId, OnRequestCreateCharacter);
    }

    /// <summary>Another name needs another look.</summary>
    public void OnNameChanged() => guide.SetTextWithId("Scene_CharacterCreate_CharacterNickName_Notice_Default");

    protected override void Created()
    {
        showContents = false;
        countries.Hide();
    }

    static string GetRandomReply()
    {
        var key = string.Format(CultureInfo.InvariantCulture, Greeting, RandomSource.looks.Range(1, Greetings + 1));
        return StringTable.Instance.IsExist(key) ? StringTable.Instance.GetItem(key) : "";
    }

    /// <summary>The scene has shown itself.</summary>
    void OnIntroSequenceFinished() => showContents = true;

    void InitFacePicker()
    {
        FaceId = CharacterBuildUtility.GetDefaultItemID(0, CostumeType.FACE);
        _facePicker.SetTarget(GameManager.player);
        _facePicker.OnChangeCostume = face => FaceId = face.itemID;
        _facePicker.MakePickerItem(CharacterCustomizeTable.Instance.GetItem(CostumeType.FACE)?.Select(face => face.itemId) ?? []);
        _facePicker.SelectItem(FaceId);
        GameManager.player.OrNull()?.Idle("Lobby");
    }

    void OnSelectCountry(string code)
    {
        Country = code;
        flag.SetFlagImage(code);
        countryName.text = TessalyExtension.GetCountryDisplayName(code);
        countries.Hide();
    }

    void RefreshNickname(bool background)
    {
        if (!background)
            Ask(true);
        CharacterService.RequestRecommentNickname((result, free) =>
        {
            if (!background)
                Ask(false);
            if (result.isSuccess && !isGone)
                Nickname = free;
        });
    }

    void Ask(bool begins)
    {
        if (begins)
            UIWaitResponse.instance?.Add(_asking, hideUI: false);
        else
            UIWaitResponse.instance?.Remove(_asking);
    }

    void OnRequestCreateCharacter(QuorinsResult result, int faceItemId)
    {
        Ask(false);
        if (result.isSuccess)
        {
            GameManager.instance.LoadGameData(OnCreateCharacterSuccess);
            return;
        }

        // Only refusals of the name are the name's fault.
        var isAboutName = result.errorCode / 1000 == SpamName / 1000;
        if (result.errorCode == ServerFault || !isAboutName)
            UIPopupShortcut.CreateServerRequestFailed(result, null);
        else
            UIPopupUtil.ShowCommonPopup(StringTable.Instance.GetItem("Register_BadName_Title"), StringTable.Instance.GetItem(result.errorCode switch
            {
                SpamName => "Register_BadName_Spam",
                (int)ExceptionCodes.DUPLICATED_CHARACTER_NAME => "Server_ErrorCode_15003",
                _ => "Register_BadName_Invalid",
            }));
    }

    void OnCreateCharacterSuccess(QuorinsResult result)
    {
        if (!result.isSuccess)
        {
            UIPopupShortcut.CreateServerRequestFailed(result, () => QuorinsKitController.Instance.Restart());
            return;
        }

        LogManager.UserAction(LogBase.ActionName.CHARACTER_CREATE, $"{FaceId}");
        showContents = false;
        SequenceManager.instance.Play(OutroName, GameManager.player, null, 0, SequenceManager.DefaultPlaybackRate, PlayMode.StopAll, _ => OnOutroSequenceFinished());
    }

    void OnOutroSequenceFinished()
    {
        LogManager.UserAction(LogBase.ActionName.INTRO_CUTSCENE04);
        SceneProcessManager.instance.PreProcessScene(SceneProcessManager.STRING_PREMENU_NAME);
        GameManager.Goto(SceneProcessManager.instance.GetTaskCount(SceneProcessManager.STRING_PREMENU_NAME) > 1 ? GameSceneType.PreMenu : GameSceneType.Menu);
    }
}
