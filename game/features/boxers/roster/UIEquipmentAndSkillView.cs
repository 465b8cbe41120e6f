namespace Game.Features.Boxers.Roster;

/// <summary>What a boxer takes into the ring: his gear, his chip, his skills and his mega punch. It shows anybody's.</summary>
public sealed class UIEquipmentAndSkillView : SceneComponent
{
    public UIGearsSummaryView _gearsView = null!;
    public UISkillsSummaryView _skillPreview = null!;

    /// <summary>Who backs him, and the power of a set that he uses; views without room leave them out.</summary>
    public UIBoxerInfoSponsor? _sponsorInfo;
    public UIOmegaMark? _omegaSetToggle;

    /// <param name="boxer">None for one whom nobody has equipped yet.</param>
    public void Init(BaseCharacterData? boxer)
    {
        _gearsView.Init(boxer);
        _skillPreview.Init(boxer);
        _sponsorInfo?.Set(boxer?.EquippedSponsorOption, isPlayer: boxer is AccountCharacterData);
        _omegaSetToggle?.SetOmega(boxer?.EquippedOmegaSet);
    }
}

/// <summary>The power of a set of gloves that a boxer uses without wearing them. Whoever points at it reads what it does.</summary>
public sealed class UIOmegaMark : SceneComponent
{
    public UISprite icon = null!;
    public UICommonToolTipHelper more = null!;

    public void SetOmega(OmegaSet? set)
    {
        var (row, option) = (OmegaLaboratoryTable.Instance.Get(set?.set_id ?? 0), OmegaLaboratoryTable.Instance.GetOmegaSetOption(set));
        sceneObject.active = row != null && option != null;
        if (row == null || option == null)
            return;

        icon.SetSprite(row.OmegaSetImage);
        (more.onOpen, more.onClose) = (() => UICommonSimpleToolTip.Show(sceneObject, GearOptionTexts.GetOptionName(option)), UICommonSimpleToolTip.Hide);
    }
}

/// <summary>Three gloves, two guards and a chip, each at its place. Whoever points at one reads what it does, and a click tells all.</summary>
public sealed class UIGearsSummaryView : SceneComponent
{
    /// <summary>In the order of the places.</summary>
    public UIGearItemProfile[] _gears = [];
    public UIBioGearItem _chip = null!;

    public void Init(BaseCharacterData? boxer)
    {
        var gearSet = boxer == null ? null : GearSetTable.Instance.GetGearSet(boxer.GetEquippedAllGearItemList(), boxer.ID);
        for (var i = 0; i < _gears.Length; i++)
            _gears[i].Set(boxer, (UIGearItemProfile.GearState)i, gearSet);

        var chip = boxer?.Owner?.BioGearInfoList.Find(info => info.equip_character_id == boxer.ID);
        _chip.sceneObject.active = chip != null;
        if (chip == null)
            return;

        _chip.SetBioInfo(chip);
        if (_chip.sceneObject.Get<UICommonToolTipHelper>() is { } more)
            (more.onOpen, more.onClose) = (() => UISuperComboSkillTooltip.Open(_chip.sceneObject, _chip.BioGearData?.SuperComboSkill_ID ?? 0, Math.Max(1, chip.item_level)),
                UISuperComboSkillTooltip.Close);
    }
}

/// <summary>The skills that a boxer uses, by their places, and the mega punch that comes with his gear.</summary>
public sealed class UISkillsSummaryView : SceneComponent
{
    public UISkillIcon[] _normalSkillSlots = [];
    public UISkillIcon _megaPunch = null!;

    public void Init(BaseCharacterData? boxer)
    {
        SetNormalSkills(boxer);
        SetMegaPunch(boxer == null ? null : GameItemManager.GetMegapunchSkillWithGear(boxer.GetEquippedAllGearItemList(), boxer.ID));
    }

    void SetNormalSkills(BaseCharacterData? boxer)
    {
        for (var i = 0; i < _normalSkillSlots.Length; i++)
            _normalSkillSlots[i].SetSkillIcon(boxer?.GetEquippedSkill(i + 1));
    }

    void SetMegaPunch(MegaPunchSkillItem? megaPunch)
    {
        _megaPunch.SetSkillIcon(megaPunch);
        _megaPunch.sceneObject.active = megaPunch != null;
    }
}
