namespace Game.Features.Clans.Leading;

/// <summary>What somebody has written of his new clan so far.</summary>
public sealed record ClanDraft(string Name, string Notice, string Mark, int Condition, bool IsOpen, LangId Language);

/// <summary>All that a new clan needs: its name, what it says of itself, its emblem, and whom it takes.</summary>
public sealed class ClanFoundingForm : SceneComponent
{
    const int MAX_VALUE = 99999;

    string selectedMarkId = "";

    public UIInput nameInput = null!, descriptionInput = null!;

    /// <summary>What a name must be, or what is wrong with the one that was typed.</summary>
    public UILabelHelper about = null!;
    public StarPointInput condition = null!;
    public UIPriceItem okBtn = null!;
    public UIResourceTexture textureClanMark = null!;
    public UIToggle autoSignUp = null!;
    public UIKorvaneLanguageChangePopup languageChangePopup = null!;

    /// <summary>None before the form was shown.</summary>
    public ClanDraft? Draft => selectedMarkId.Length == 0 ? null
        : new(nameInput.value, descriptionInput.value, selectedMarkId, condition.Value, autoSignUp.value, languageChangePopup.SelectedLanguage);

    static int Price => GameCustomTable.Instance.GetClanCreateCost();

    /// <param name="name">That nobody has yet; what the player has filled in stays.</param>
    public void Show(string name = "")
    {
        FilterExtension.Prepare();
        okBtn.SetPrice(GameCustomTable.Instance.GetClanCreateCostCashTypeString(), Price);
        if (selectedMarkId.Length == 0)
        {
            descriptionInput.defaultText = StringTable.Instance.GetItem("Clan_Found_NoticeHint");
            languageChangePopup.Init();
            condition.Show(0, MAX_VALUE);
            autoSignUp.value = true;
            RefreshClanMarkTexture(ClanMarkTable.Items.Keys.First());
        }
        if (name.Length > 0)
            nameInput.value = name;
        OnInputText();
    }

    /// <summary>Whoever lacked diamonds comes back with them, and has nothing to write again.</summary>
    public void Show(ClanDraft draft)
    {
        Show(draft.Name);
        descriptionInput.value = draft.Notice;
        languageChangePopup.Init(draft.Language);
        condition.Show(draft.Condition, MAX_VALUE);
        autoSignUp.value = draft.IsOpen;
        RefreshClanMarkTexture(draft.Mark);
    }

    public void OnInputText()
    {
        okBtn.IsEnabled = PlayerNames.IsFine(nameInput.value.Trim());
        about.SetTextWithId("Clan_Found_NameRule");
    }

    /// <summary>Says at once when somebody has it already.</summary>
    public void OnNameSubmit()
    {
        if (okBtn.IsEnabled)
            ClanService.CheckClanNameDuplicate(nameInput.value.Trim(), result =>
            {
                if (!isGone)
                    about.SetTextWithId(result.isSuccess ? "Clan_Found_NameFree" : "Clan_Found_NameTaken");
            });
    }

    public void OnClickMarkSelectPopup() => UIClanMarkChangePopup.Show(selectedMarkId, RefreshClanMarkTexture);

    public void OnCreateBtn()
    {
        if (!ClanText.IsPlain(descriptionInput.value))
            return;
        condition.OnSubmit();
        if (GameCustomTable.Instance.GetClanCreateCostCashType())
            ResourceShortage.CheckHardCurrency(Price, () => CreateClan(isCash: true));
        else
            ResourceShortage.CheckSoftCurrency(Price, () => CreateClan(isCash: false), () => CreateClan(isCash: true));
    }

    void RefreshClanMarkTexture(string markId)
    {
        selectedMarkId = markId;
        if (!isGone)
            textureClanMark.textureAssetPath = ClanManager.ClanMarkPath + markId;
    }

    void CreateClan(bool isCash) => ClanManager.instance.CreateClan(isCash, nameInput.value.Trim(), selectedMarkId, ClanText.Clean(descriptionInput.value), autoSignUp.value,
        $"{languageChangePopup.SelectedLanguage}", condition.Value, () =>
        {
            if (UIPopupManager.instance.IsShowPopup(UIClanCreatePopup.NAME))
                UIPopupManager.instance.ClosePopup();
            GameManager.Goto(GameSceneType.ClanHub);
        });
}

/// <summary>Founds a clan on the page for those who have none.</summary>
public sealed class UIClanCreateTab : UITabActivity
{
    public ClanFoundingForm form = null!;

    public override void OnEnterPanel() => form.Show();
}

/// <summary>Founds a clan where somebody looked for one that does not exist.</summary>
public sealed class UIClanCreatePopup : UIPopupActivity
{
    public const string NAME = "ClanCreatePopup";

    /// <summary>What it shall be called.</summary>
    public static readonly IntentKey<string> CLAN_NAME = new();

    static readonly IntentKey<ClanDraft> DRAFT = new();

    public ClanFoundingForm form = null!;

    public override void OnCreate(Intent it)
    {
        if (it.Get(DRAFT) is { } draft)
            form.Show(draft);
        else
            form.Show(it.Get(CLAN_NAME) ?? "");
    }

    public override Intent Backup() => new() { { DRAFT, form.Draft } };
}
