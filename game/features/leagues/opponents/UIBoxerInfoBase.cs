namespace Game.Features.Leagues.Opponents;

/// <summary>One side of a match that comes: who he is, what he brings into the ring, and who stands behind him.</summary>
public abstract class UIBoxerInfoBase : SceneComponent
{
    long _member;

    public UILabel nameLabel = null!, levelLabel = null!;
    public UISprite portrait = null!, flag = null!;

    /// <summary>How often he was a champion.</summary>
    public UILeagueTopInfo topInfo = null!;

    /// <summary>His gear, his chip, his skills and his mega punch.</summary>
    public UIEquipmentAndSkillView kit = null!;

    /// <summary>His gear forms a set.</summary>
    public SceneObject toggleGearSet = null!;

    public UIBoxerInfoSponsor sponsor = null!;
    public SparringBuffIcon sprbBuffIcon = null!;

    /// <summary>His stance beats the other's, or is beaten by it.</summary>
    public SceneObject arrowUp = null!, arrowDown = null!;

    /// <summary>Form from sparring helps whoever attacks otherwise than whoever is attacked.</summary>
    protected abstract SparringBuffType Side { get; }

    /// <summary>0 for none.</summary>
    public int GetStance(BasePlayerData? owner) => owner?.MainCharacterData?.GetEquippedSkill(SkillTable.STANCE_SLOTIDX)?.Skill_ID ?? 0;

    /// <param name="owner">None while nobody is known for this side.</param>
    public virtual void InitUserData(BasePlayerData? owner)
    {
        sceneObject.active = owner != null;
        if (owner == null)
            return;

        var boxer = owner.MainCharacterData;
        nameLabel.text = owner.Name;
        levelLabel.SetTextWithId(owner is AIPlayerData ? "Scene_OpponentSearchPanel_Level" : "Scene_OpponentSearchPanel_LevelAndStars", [owner.Level, owner.LeaderScore]);
        portrait.SetPortrait(owner);
        flag.SetFlagImage(owner.Country);
        kit.Init(boxer);
        toggleGearSet.active = boxer != null && GearSetTable.Instance.GetGearSet(boxer.GetEquippedAllGearItemList(), boxer.ID) != null;
        sponsor.Set(boxer?.Sponsor);
        sprbBuffIcon.Set(boxer?.PresetData, Side);
        _member = owner is AIPlayerData ? 0 : owner.MemberIDX;
        topInfo.Set(_member);
    }

    /// <summary>Each stance beats some others.</summary>
    public void SetStanceAdvantage(int own, int enemyStance)
    {
        var isKnown = own > 0 && enemyStance > 0;
        arrowUp.active = isKnown && SkillTable.Instance.IsAdvantageType(own, enemyStance);
        arrowDown.active = isKnown && !arrowUp.active && SkillTable.Instance.IsAdvantageType(enemyStance, own);
    }

    /// <summary>More about him.</summary>
    public void OnProfileClick()
    {
        if (GameManager.match?.closedProfile is { } reason)
            UIPopupUtil.ShowCommonPopupByStringID($"Popup_CannotShowOthersProfile_{reason}_Title", $"Popup_CannotShowOthersProfile_{reason}_Desc", eCommonPopupType.OK);
        else if (_member > 0)
            UIPanelManager.ShowProfilePanel(_member);
    }
}

/// <summary>The player's own side.</summary>
public sealed class OpponentInfoPlayer : UIBoxerInfoBase
{
    protected override SparringBuffType Side => SparringBuffType.Attack;
}

/// <summary>Whom he meets, and what that one says to him.</summary>
public sealed class OpponentInfoTarget : UIBoxerInfoBase
{
    public SceneObject introMessageBubble = null!;
    public UILabel introMessage = null!;

    protected override SparringBuffType Side => SparringBuffType.Defense;

    public override void InitUserData(BasePlayerData? owner)
    {
        base.InitUserData(owner);
        introMessage.text = owner?.Reply ?? "";
        introMessageBubble.active = owner is { Reply.Length: > 0 } and not AIPlayerData;
    }
}
