namespace Game.Features.Clans.Battle;

/// <summary>With which gloves and skills the player defends his place in duels, while he wears something else.</summary>
public sealed class UIClanDefencePopup : UIPopupActivity
{
    public const string NAME = "ClanDefencePopup";

    static readonly GearSlotType[] _gloves = [GearSlotType.GLOVE_SLOT1, GearSlotType.GLOVE_SLOT2, GearSlotType.GLOVE_SLOT3];

    public UIGearListItem[] gloves = [];
    public UISprite[] skills = [];

    /// <summary>He has chosen nothing: then he defends as he is.</summary>
    public SceneObject asHeIs = null!;

    static ClanManager Clans => ClanManager.instance;

    public override void OnCreate(Intent it) => Refresh();

    public override void OnClose()
    {
    }

    /// <summary>What his main boxer wears and knows now stays with the defence, whatever he changes later.</summary>
    public void OnClickTake()
    {
        if (AccountDataManager.UserData?.MainCharacterData is not { } boxer || Clans.GetCloneClanWarDefenceInfo() is not { } changed)
            return;
        (changed.GloveSn1, changed.GloveSn2, changed.GloveSn3) = (Serial(0), Serial(1), Serial(2));
        var known = boxer.GetEquippedSkills().ConvertAll(skill => (short)skill.Skill_ID);
        (changed.SkillId1, changed.SkillId2, changed.SkillId3, changed.SkillId4) = (Skill(0), Skill(1), Skill(2), Skill(3));
        Clans.UpdateDefenceInfo(changed, isSkill: false, () => Clans.UpdateDefenceInfo(changed, isSkill: true, () =>
        {
            if (!isGone)
                Refresh();
        }));

        long Serial(int place) => boxer.GetEquippedGearItem(_gloves[place])?.sn ?? 0;

        short Skill(int place) => known.ElementAtOrDefault(place);
    }

    void Refresh()
    {
        var info = Clans.clanWarDefenceInfo;
        var worn = new[] { info?.GloveSn1, info?.GloveSn2, info?.GloveSn3 }.Select(serial => GameItemManager.GetGearItemFromSn(serial ?? 0)).ToList();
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
