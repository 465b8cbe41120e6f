namespace Game.Features.Boxers.Creation;

/// <summary>Where a new player names the first boxer, sees his country and picks his face.</summary>
public sealed class UICharacterCustomize : SceneComponent
{
    const string Notice = "Scene_CharacterCreate_CharacterNickName_Notice_";

    string _changeName = "";

    public UISprite _flag = null!;
    public UILabel? _countryName;

    /// <summary>Tells below the name what is right or wrong with it.</summary>
    public UILabel _guideLabel = null!;
    public UIInput _characterName = null!;

    /// <summary>A short message that goes by itself.</summary>
    public SceneObject? _simpleMessage;

    public UICostumePicker FacePicker = null!;
    public UIItemColorPicker HairColorPicker = null!, SkinColorPicker = null!;

    [Runtime]
    public string characterName
    {
        get => _characterName.value;
        set => _characterName.value = value;
    }

    /// <summary>Takes a code and shows the country's name and flag.</summary>
    [Runtime]
    public string countryName
    {
        get => _countryName.OrNull()?.text ?? "";
        set
        {
            if (string.IsNullOrEmpty(value))
                return;

            _countryName.OrNull()?.text = TessalyExtension.GetCountryDisplayName(value.ToUpperInvariant());
            _flag.SetFlagImage(value);
        }
    }

    public void OnRefreshCountryFlag() => countryName = CreateCharacter.instance?.SelectedCountry ?? "";

    public void OnRefreshFacePicker()
    {
        FacePicker.SetTarget(GameManager.player);
        FacePicker.MakePickerItem(CharacterCustomizeTable.Instance.GetItem(CostumeType.FACE)?.ConvertAll(choice => choice.itemId) ?? []);
        FacePicker.OnChangeCostume = face =>
        {
            CreateCharacter.instance?.OnSelectFace(face.itemID);
            OnRefreshSkinPicker(face);
            OnRefreshHairPicker(face);
        };
        FacePicker.SelectItem(CharacterBuildUtility.GetDefaultItemID(0, CostumeType.FACE));
    }

    /// <summary>Each boxer begins with the skin and the hair that he was born with.</summary>
    void OnRefreshSkinPicker(CostumeItemData face)
    {
        SkinColorPicker.MakeColorPicker(GameManager.player, face, 0);
        SkinColorPicker.OnChangeColor = (_, index) => CreateCharacter.instance?.OnSelectSkin(index);
    }

    void OnRefreshHairPicker(CostumeItemData face)
    {
        HairColorPicker.MakeColorPicker(GameManager.player, CostumeItemTable.Instance.Get(CharacterBuildUtility.GetDefaultItemID(face.itemID, CostumeType.HAIR)), 0);
        HairColorPicker.OnChangeColor = (_, index) => CreateCharacter.instance?.OnSelectHair(index);
    }

    /// <summary>Somebody types: what was said about the last name no longer holds.</summary>
    public void OnNameSubmit()
    {
        _guideLabel.SetTextWithId($"{Notice}Default");
        CreateCharacter.instance?.OnNameSubmit(characterName);
    }

    /// <summary>Asks the server whether the name is allowed and free.</summary>
    public void OnCheckName()
    {
        _changeName = characterName;
        if (_changeName.Length == 0)
        {
            _guideLabel.SetTextWithId("Scene_CharacterCreate_CharacterNickName_Desc");
            PutSimpleMessage(StringTable.Instance.GetItem("ToastPopup_CharacterCreate_CreateNickname_Des"));
            return;
        }

        CharacterService.RequestCheckDuplicatedName(_changeName, OnCheckNameResult);
    }

    public void PutSimpleMessage(string text)
    {
        if (_simpleMessage is not { isGone: false } message)
            return;

        message.active = true;
        message.GetBelow<UILabel>()?.text = text;
        foreach (var tween in message.AllBelow<TweenComponent>())
            tween.tween.Restart();
    }

    public void FinishSimpleMessage() => _simpleMessage?.active = false;

    protected override void Created() => FinishSimpleMessage();

    protected override void Started()
    {
        OnRefreshCountryFlag();
        OnRefreshFacePicker();
    }

    void OnCheckNameResult(QuorinsResult result)
    {
        // The player may have gone on, or typed another name meanwhile.
        if (this == null || characterName != _changeName)
            return;

        if (!result.isSuccess && CharacterService.FaultOfName(result) == null)
        {
            UIPopupShortcut.CreateServerRequestFailed(result);
            return;
        }

        _guideLabel.SetTextWithId(result.isSuccess ? $"{Notice}available" : $"{Notice}Invalid");
        if (result.isSuccess)
            return;

        var isTaken = result.refusal is ExceptionCodes.DUPLICATED_CHARACTER_NAME or ExceptionCodes.OWN_CHARACTER_NAME;
        var text = StringTable.Instance.GetItem($"ToastPopup_CharacterCreate_{(isTaken ? "Same" : "Invalid")}Nickname_Des");
        if (text.Length > 0)
            Toast.Create(text, Toast.eBgColorType.Gray).Show();
    }
}
