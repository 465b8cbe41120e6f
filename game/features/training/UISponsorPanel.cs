namespace Game.Features.Training;

/// <summary>The four sponsors: how well they know the player, and whose badge his leader wears.</summary>
public sealed class UISponsorPanel : UIPanelActivity
{
    int _current;

    public UISponsorRow[] _rows = [];
    public UISprite _logo = null!;
    public UILabel _name = null!, _says = null!, _ability = null!, _level = null!;
    public ProgressBar _exp = null!;
    public UIChangeRow _gear = null!, _chance = null!;
    public UICustomButton _levelUp = null!;
    public SceneObject _wear = null!, _leave = null!;

    static PlayerAccountData? Player => AccountDataManager.UserData;

    static List<VipData> All => [.. VipTable.Items.Values.OrderBy(row => row.VIPID)];

    public override void OnEnter()
    {
        base.OnEnter();
        _current = _current > 0 ? _current : Player?.MainCharacterData?.PresetData.equip_vipid is > 0 and var worn ? worn : All[0].VIPID;
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (Player is not { MainCharacterData: { } boxer } player || VipTable.Instance.GetVipData(_current) is not { } row)
            return;

        for (var i = 0; i < _rows.Length; i++)
            _rows[i].Show(All[i], player.PlayerVip, _current, boxer.PresetData.equip_vipid, Choose);

        var (level, exp, needed) = (player.PlayerVip.GetLevel(_current), player.PlayerVip.GetExp(_current), NeededFor(_current, player.PlayerVip));
        _logo.SetSprite(row.Icon);
        _name.text = StringTable.Instance.GetItem(row.Name);
        _says.text = StringTable.Instance.GetItem(row.ItemDesc);
        _ability.text = StringTable.Instance.GetItem(row.GradeOptionDesc);
        _level.text = level > 0 ? StringTable.Instance.Format("Scene_Sponsor_Level", level, exp, needed) ?? "" : StringTable.Instance.Format("Scene_Sponsor_New", exp, needed) ?? "";
        _exp.value = Math.Min(1, exp / (float)needed);
        ShowBenefit(_gear, "Scene_Sponsor_Gear", level, eBenefitType.GearLvUP);
        ShowBenefit(_chance, "Scene_Sponsor_Chance", level, eBenefitType.OptionChance);
        _levelUp.isEnabled = exp >= needed;
        _levelUp.SetDisableToastStringID("Scene_Sponsor_Hint");
        (_wear.active, _leave.active) = (level > 0 && boxer.PresetData.equip_vipid != _current, boxer.PresetData.equip_vipid == _current);
    }

    public void OnClickLevelUp() => VipService.RequestLevelUp(_current, After);

    public void OnClickWear() => VipService.RequestEquip(Player?.MainCharacterID ?? 0, _current, After);

    public void OnClickLeave() => VipService.RequestEquip(Player?.MainCharacterID ?? 0, 0, After);

    internal static int NeededFor(int id, PlayerVip vip) => VipTable.Instance.GetVipLevelData(id)?.Find(row => row.VipLv == vip.GetLevel(id) + 1)?.RequiredEXP
        ?? VipTable.Instance.GetVipMaxLevelData(id).Find(row => row.RotationPhase == Math.Max(1, vip.GetRotationPhase(id)))?.RequiredEXP ?? 1;

    void ShowBenefit(UIChangeRow row, string text, int level, eBenefitType type) => row.Show(StringTable.Instance.GetItem(text),
        $"{VipTable.Instance.GetVipBenefitValue(_current, level, type)}", $"{VipTable.Instance.GetVipBenefitValue(_current, Math.Min(20, level + 1), type)}");

    void Choose(int id)
    {
        _current = id;
        Refresh();
    }

    void After()
    {
        if (!isGone)
            Refresh();
    }
}

/// <summary>A sponsor in the list.</summary>
public sealed class UISponsorRow : SceneComponent
{
    Action? _onClick;

    public UISprite _brand = null!;
    public UILabel _who = null!, _what = null!;
    public ProgressBar _bar = null!;
    public SceneObject _chosen = null!, _worn = null!;

    public void Show(VipData row, PlayerVip vip, int current, int worn, Action<int> onClick)
    {
        _brand.SetSprite(row.Icon);
        _who.text = StringTable.Instance.GetItem(row.Name);
        _what.text = StringTable.Instance.Format("Common_Level", vip.GetLevel(row.VIPID)) ?? "";
        _bar.value = Math.Min(1, vip.GetExp(row.VIPID) / (float)UISponsorPanel.NeededFor(row.VIPID, vip));
        (_chosen.active, _worn.active, _onClick) = (row.VIPID == current, row.VIPID == worn, () => onClick(row.VIPID));
    }

    public void OnClickRow() => _onClick?.Invoke();
}
