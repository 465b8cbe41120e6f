namespace Game.Features.Clans.Battle;

/// <summary>With which gloves and skills the player defends his place in duels, while he wears something else.</summary>
public sealed class UIClanDefencePopup : UIPopupActivity
{
    public const string NAME = "ClanDefencePopup";

    static readonly GearSlotType[] _gloves = [GearSlotType.GLOVE_SLOT1, GearSlotType.GLOVE_SLOT2, GearSlotType.GLOVE_SLOT3];

    public UIGearListItem[] gloves = [];
    public UISprite[] skills = [];

    /// <summary>What his clan has taught him, apart from what it uses to attack.</summary>
    public UIClanDefencePlace[] taught = [];
    public UIClanDefenceHelps helps = null!;

    /// <summary>He has chosen nothing: then he defends as he is.</summary>
    public SceneObject asHeIs = null!;

    /// <summary>What he is now, for the defence.</summary>
    public UICustomButton take = null!;

    /// <summary>Nobody attacks him: then he needs no help in breaks.</summary>
    public SceneObject noDuel = null!;

    static ClanManager Clans => ClanManager.instance;

    public override void OnCreate(Intent it) => Refresh();

    /// <summary>Glove by glove, whatever he wears himself.</summary>
    public void OnClickChoose()
    {
        OnCancel();
        GameManager.Goto("ClanDefenseGloveMode");
    }

    /// <summary>What his main boxer wears and knows now stays with the defence, whatever he changes later.</summary>
    public void OnClickTake()
    {
        if (AccountDataManager.UserData?.MainCharacterData is not { } boxer || Clans.GetCloneClanWarDefenceInfo() is not { } changed)
            return;
        changed.Gloves = [Serial(0), Serial(1), Serial(2)];
        var known = boxer.GetEquippedSkills().ConvertAll(skill => (short)skill.Skill_ID);
        changed.Skills = [Skill(0), Skill(1), Skill(2), Skill(3)];
        Clans.UpdateDefenceInfo(changed, isSkill: false, () => Clans.UpdateDefenceInfo(changed, isSkill: true, Changed));

        long Serial(int place) => boxer.GetEquippedGearItem(_gloves[place])?.sn ?? 0;

        short Skill(int place) => known.ElementAtOrDefault(place);
    }

    /// <summary>The next skill that is not in use already; after the last one the place is empty.</summary>
    void OnClickSkill(int place)
    {
        if (Clans.GetCloneClanWarDefenceInfo() is not { } changed)
            return;
        var inUse = changed.ClanSkills;
        var free = Clans.clanSkillItemList.ConvertAll(skill => skill.Skill_ID).FindAll(id => id == inUse[place] || !inUse.Contains(id));
        if (free.Count == 0)
        {
            "Clan_Defence_NoSkill".ShowToast();
            return;
        }
        inUse[place] = free.ElementAtOrDefault(free.IndexOf(inUse[place]) + 1);
        changed.ClanSkills = inUse;
        Clans.UpdateDefenceInfo(changed, isSkill: true, Changed);
    }

    void Changed()
    {
        if (!isGone)
            Refresh();
    }

    void Refresh()
    {
        var open = Math.Max(1, (int)(Clans.clanSkillSlotInfo?.OpenSlotCount ?? 1));
        foreach (var (place, cell) in taught.Index())
        {
            cell.sceneObject.active = place < open;
            cell.isEnabled = !Clans.IsDefenceFixed;
            cell.Set(SkillTable.Instance.GetSkillItemData(Clans.GetDefenseClanSkill(place + 1))?.Skill_ImgName, () => OnClickSkill(place));
        }
        take.isEnabled = !Clans.IsDefenceFixed;
        var own = Clans.GetMyClanWarStageInfo();
        (helps.sceneObject.active, noDuel.active) = (Clans.IsDefending(own), !Clans.IsDefending(own));
        if (Clans.IsDefending(own))
            helps.Set(own!);
        var info = Clans.clanWarDefenceInfo;
        var worn = GameItemManager.GetGloveListFromSn(info?.Gloves ?? new long[_gloves.Length]);
        foreach (var (place, glove) in gloves.Index())
        {
            glove.sceneObject.active = worn[place] != null;
            if (worn[place] is { } gear)
                glove.Init(gear, AccountDataManager.UserData?.MainCharacterID ?? 0, 0, showWearer: false, null);
        }
        foreach (var (place, picture) in skills.Index())
        {
            var icon = SkillTable.Instance.GetSkillItemData(info?.Skills[place] ?? 0)?.Skill_ImgName;
            picture.sceneObject.active = icon != null;
            picture.SetSprite(icon);
        }
        asHeIs.active = !worn.Exists(gear => gear != null);
    }
}

/// <summary>A place that shows what lies in it, or a plus. Each press puts in the next thing.</summary>
public sealed class UIClanDefencePlace : SceneComponent
{
    Action _onClick = static () => { };

    public UISprite icon = null!;
    public SceneObject free = null!;

    public bool isEnabled { set => sceneObject.Get<UICustomButton>()!.isEnabled = value; }

    public void Set(string? picture, Action onClick)
    {
        _onClick = onClick;
        (icon.sceneObject.active, free.active) = (picture != null, picture == null);
        icon.SetSprite(picture);
    }

    public void OnClickPlace() => _onClick();
}
