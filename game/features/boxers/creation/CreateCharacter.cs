namespace Game.Features.Boxers.Creation;

/// <summary>
/// What a new player has chosen for the first boxer so far, and the order to make him. The choices live here only: whoever leaves
/// before the server has made the boxer chooses again.
/// </summary>
public sealed class CreateCharacter : SceneComponent
{
    const int Greetings = 5;

    public static CreateCharacter? instance { get; private set; }

    public UICharacterCustomize _customizePanel = null!;
    public UICountrySelect _countryPanel = null!;

    [Runtime] public string SelectedName { get; private set; } = "";
    [Runtime] public string SelectedCountry { get; private set; } = "";

    /// <summary>Null: the player took the face that was offered.</summary>
    [Runtime] public int? selectedFaceItemId { get; private set; }

    /// <summary>Colours of skin and hair; 0 for those that he was born with.</summary>
    [Runtime] public int SelectedSkin { get; private set; }
    [Runtime] public int SelectedHair { get; private set; }

    [Runtime] public bool isCreated { get; private set; }

    /// <summary>The face with which the boxer will be made.</summary>
    public int FaceId => selectedFaceItemId ?? CharacterBuildUtility.GetDefaultItemID(0, CostumeType.FACE);

    public static string DeviceCountry =>
        QuorinsNative.GetCountryCode() is var code && CountryTable.Instance.Get(code) != null ? code : QuorinsNative.UnknownCountryCode;

    /// <summary>Another free name, if the server knows one.</summary>
    public void OnGenerateNickname(Action? onAnswer = null) => CharacterService.RequestRecommentNickname((result, name) =>
    {
        if (result.isSuccess && this != null)
        {
            _customizePanel.characterName = name;
            OnNameSubmit(name);
        }
        onAnswer?.Invoke();
    });

    public void OnShowCountryList()
    {
        _customizePanel.sceneObject.active = false;
        _countryPanel.Show();
    }

    public void OnShowCustomizePanel()
    {
        _countryPanel.Hide();
        _customizePanel.sceneObject.active = true;
    }

    public void OnSelectCountry(string countryCode)
    {
        SelectedCountry = countryCode;
        _customizePanel.countryName = countryCode;
        OnShowCustomizePanel();
    }

    public void OnNameSubmit(string name) => SelectedName = name;

    public void OnSelectFace(int itemId) => (selectedFaceItemId, SelectedSkin, SelectedHair) = (itemId, 0, 0);

    public void OnSelectSkin(int color) => SelectedSkin = color;

    public void OnSelectHair(int color) => SelectedHair = color;

    /// <summary>Orders the boxer. A refusal is explained, and the player can try again.</summary>
    /// <param name="onEnd">Called with whether he was made.</param>
    public void OnCharacterSubmit(Action<bool> onEnd) =>
        CharacterService.RequestCreateCharacter(SelectedName, GetRandomReply(), SelectedCountry, new() { id = FaceId, ColorIdx = SelectedSkin }, SelectedHair, result =>
        {
            isCreated = result.isSuccess;
            if (!isCreated)
                ShowRefusal(result);
            onEnd(isCreated);
        });

    protected override void Created()
    {
        instance = this;
        SelectedCountry = DeviceCountry;
        _countryPanel.SetCountry(SelectedCountry);
        _countryPanel.SetSelectDelegate(OnSelectCountry);
        OnGenerateNickname();
    }

    protected override void Destroyed()
    {
        if (ReferenceEquals(instance, this))
            instance = null;
    }

    static string GetRandomReply()
    {
        var key = $"Scene_Profile_StatsTap_Greeting_OthersBase_{RandomSource.looks.Range(1, Greetings + 1):D3}";
        return StringTable.Instance.TryGetItem(key, out var text) ? text : "";
    }

    static void ShowRefusal(QuorinsResult result)
    {
        if (CharacterService.FaultOfName(result) is { } fault)
            UIPopupUtil.ShowCommonPopupByStringID("Register_BadName_Title", fault, eCommonPopupType.OK);
        else
            UIPopupShortcut.CreateServerRequestFailed(result);
    }
}
