namespace Game.Features.Gym.Sparring;

/// <summary>Some rounds with a partner bring the leading boxer into form for a while. Which form it is shows afterwards.</summary>
public sealed class UISparringPanel : UIPanelActivity
{
    public UISparringForm[] _forms = [];
    public UILabel _state = null!;
    public UIRemainTime _time = null!;
    public UICustomButton _free = null!, _paid = null!, _longer = null!;
    public UILabel _cost = null!;
    public UILabelHelper _longerPrice = null!;

    readonly SparringRounds _rounds = new();

    static int Price => (int)ConstantTable.Instance[ConstantsType.SparringStartCostValue];

    static int LongerPrice => (int)ConstantTable.Instance[ConstantsType.SparringBuff_ExtendCostValue];

    static AccountCharacterData? Boxer => AccountDataManager.UserData is { } player ? player.GetCharacterData(player.MainCharacterID) : null;

    public override void OnEnter()
    {
        base.OnEnter();
        Refresh();
        _rounds.Begin(Boxer);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (Boxer?.PresetData is not { } preset)
            return;

        var isInForm = preset.SPR_Buff_ID != 0 && !CommonUtil.IsExpired(preset.SPR_Buff_expired_date);
        var rows = SparringBuffSelectTable.Instance.GetSPRBuffGroupList();
        for (var i = 0; i < _forms.Length; i++)
            _forms[i].Show(rows.ElementAtOrDefault(i), isInForm ? preset.SPR_Buff_ID : 0);

        _state.SetTextWithId(isInForm ? "Scene_Sparring_InForm" : "Scene_Sparring_NoForm");
        _time.sceneObject.active = isInForm;
        if (isInForm)
            _time.Set(preset.SPR_Buff_expired_date);

        var isFree = SPRBuffManager.UseFreeSparring();
        (_free.sceneObject.active, _paid.sceneObject.active, _longer.sceneObject.active) = (isFree, !isFree, isInForm);
        _cost.text = $"{Price}";
        _longerPrice.DoRefresh([LongerPrice]);
    }

    public override void OnExit()
    {
        _rounds.End();
        base.OnExit();
    }

    public void OnClickFree() => Spar(new() { IsFree = true });

    public void OnClickPaid()
    {
        if (AccountDataManager.WealthData?.GetWealthAmount(AssetType.GymPoint) < Price)
            "Scene_Sparring_FewPoints".ShowToast();
        else
            Spar(new() { IsTicket = true });
    }

    public void OnClickLonger() => ResourceShortage.CheckHardCurrency(LongerPrice, () => SPRBuffService.RequestUpdateSparingSkillTime(Boxer?.ID ?? 0, 0, _ => After()));

    protected override void Created()
    {
        base.Created();
        _time.Finished += Refresh;
    }

    void Spar(SparringRequestInfo info)
    {
        info.AttackCharacterID = Boxer?.ID ?? 0;
        SPRBuffService.RequestAcquireSparingSkill(info, result =>
        {
            if (result.isSuccess)
                Sounds.Play("Global_UI_Costume_Equip");
            After();
        });
    }

    void After()
    {
        if (!isGone)
            Refresh();
    }
}

/// <summary>One form that a boxer can come into.</summary>
public sealed class UISparringForm : SceneComponent
{
    public UISprite _icon = null!;
    public UILabel _name = null!, _desc = null!;
    public SceneObject _current = null!;

    public void Show(SPRBuffGroup? row, int current)
    {
        sceneObject.active = row != null;
        if (row == null)
            return;

        _icon.SetSprite(row.ImgIcon);
        _name.SetTextWithId(row.StringTitle);
        _desc.SetTextWithId(row.StringDesc);
        _current.active = row.SPRBuffID == current;
    }
}
