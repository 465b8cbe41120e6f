namespace Game.Features.Boxers.Creation;

/// <summary>The screen on which a new player makes the first boxer. It opens after a short scene and leads to the lobby.</summary>
public sealed class UICharacterCreatePanel : UIPanelActivity, IBackable
{
    const string OutroSequence = "Character_Create_Outro";

    /// <summary>Faces that come with a profile picture of their own.</summary>
    public enum eCharacterFaceID
    {
        CHARACTER_CREAT_PROFILE_PICTURE_FACEID1001 = 1001,
        CHARACTER_CREAT_PROFILE_PICTURE_FACEID1009 = 1009,
        CHARACTER_CREAT_PROFILE_PICTURE_FACEID1006 = 1006,
    }

    WaitResponseItem? _wait;

    /// <summary>All that the player can touch.</summary>
    public SceneObject contents = null!;
    public CreateCharacter choices = null!;

    /// <summary>Names the friend by whose link the player came.</summary>
    public UILabelHelper label_Recommeded = null!;

    [Runtime] public string Nickname => choices._customizePanel.characterName;

    bool showContents
    {
        set => contents.active = value;
    }

    /// <summary>The opening scene is over.</summary>
    public void OnIntroSequenceFinished() => showContents = true;

    public void OnClickRandomNickname()
    {
        Wait();
        choices.OnGenerateNickname(StopWaiting);
    }

    public void OnClickCountry() => choices.OnShowCountryList();

    public void OnClickSubmit()
    {
        Wait();
        choices.OnNameSubmit(Nickname);
        choices.OnCharacterSubmit(OnRequestCreateCharacter);
    }

    /// <summary>From the countries back to the boxer.</summary>
    public bool Back()
    {
        if (!choices._countryPanel.sceneObject.isShown)
            return false;

        choices.OnShowCustomizePanel();
        return true;
    }

    protected override void Created()
    {
        showContents = false;
        RefreshRecommeded();
    }

    protected override void Disabled() => StopWaiting();

    void RefreshRecommeded()
    {
        var name = InviteLinkTool.GetInviter(InviteLinkTool.m_inviterKey);
        label_Recommeded.sceneObject.active = name.Length > 0;
        label_Recommeded.DoRefresh([name]);
    }

    /// <summary>Nobody can press again until the game knows the new boxer: a second one would be refused.</summary>
    void OnRequestCreateCharacter(bool isCreated)
    {
        if (isCreated)
            OnCreateCharacterSuccess();
        else
            StopWaiting();
    }

    void Wait() => _wait ??= new();

    void StopWaiting()
    {
        _wait?.Dispose();
        _wait = null;
    }

    /// <summary>The game knows the player anew, with the boxer and all that came with him.</summary>
    void OnCreateCharacterSuccess()
    {
        GameService.InvalidateLastLoginUserName();
        GameManager.instance.LoadGameData(result =>
        {
            StopWaiting();
            if (!result.isSuccess)
            {
                Log.Error($"Load Game Data {result.errorTag}: {result.errorCode} {result.detailMessage}");
                UIPopupShortcut.CreateServerRequestFailed(result, () => QuorinsKitController.Instance.Restart());
                return;
            }

            LogManager.UserAction(LogBase.ActionName.CHARACTER_CREATE, $"{choices.FaceId}");
            MarketingToolManager.instance.UserAction(MarketingBase.ActionName.Nickname, AccountDataManager.UserData?.Name ?? "");
            showContents = false;
            SetFirstPicture(choices.FaceId);
            if (SequenceManager.instance.Play(OutroSequence, GameManager.player, null, 0, 1, PlayMode.StopAll, _ => OnOutroSequenceFinished()).Length == 0)
                OnOutroSequenceFinished();
        });
    }

    /// <summary>Others see the player by the face of the first boxer.</summary>
    static void SetFirstPicture(int face)
    {
        var id = (eCharacterFaceID)face switch
        {
            eCharacterFaceID.CHARACTER_CREAT_PROFILE_PICTURE_FACEID1001 => (int)ConstantTable.Instance.Get(ConstantsType.CharacterCreateProfilePicture_FaceID1001),
            eCharacterFaceID.CHARACTER_CREAT_PROFILE_PICTURE_FACEID1009 => (int)ConstantTable.Instance.Get(ConstantsType.CharacterCreateProfilePicture_FaceID1009),
            eCharacterFaceID.CHARACTER_CREAT_PROFILE_PICTURE_FACEID1006 => (int)ConstantTable.Instance.Get(ConstantsType.CharacterCreateProfilePicture_FaceID1006),
            _ => ProfileItemTable.Items.Values.FirstOrDefault(row => row.Img == GameItemTable.Instance.GetItemData(face)?.iconName)?.profileID ?? 0,
        };
        if (ProfileItemTable.Instance.GetProfileImageData(id) is { } picture)
            ProfilePictureService.RequestUpdateProfile(picture.ImgUrl, null);
    }

    static void OnOutroSequenceFinished()
    {
        LogManager.UserAction(LogBase.ActionName.INTRO_CUTSCENE04);
        SceneProcessManager.instance.PreProcessScene(SceneProcessManager.STRING_PREMENU_NAME);
        GameManager.Goto(SceneProcessManager.instance.GetTaskCount(SceneProcessManager.STRING_PREMENU_NAME) > 1 ? GameSceneType.PreMenu : GameSceneType.Menu);
    }
}
