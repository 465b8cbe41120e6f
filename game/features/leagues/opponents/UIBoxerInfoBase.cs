namespace Game.Features.Leagues.Opponents;

/// <summary>One side of a match that comes: who he is, what he brings into the ring, and who stands behind him.</summary>
public abstract class UIBoxerInfoBase : SceneComponent
{
    public OpponentPreviewInfo opponentInfo = null!;
    public OpponentPreviewSkill opponentSkill = null!;

    /// <summary>How often he was a champion.</summary>
    public UILeagueTopInfo topInfo = null!;

    /// <summary>His gear, his chip, his skills and his mega punch.</summary>
    public UIEquipmentAndSkillView opponentEquip = null!;

    public UIBoxerInfoSponsor sponsor = null!;
    public SparringBuffIcon sprbBuffIcon = null!;

    /// <summary>Form from sparring helps whoever attacks otherwise than whoever is attacked.</summary>
    protected abstract SparringBuffType Side { get; }

    /// <summary>0 for none.</summary>
    public int GetStance(BasePlayerData? owner) => owner?.MainCharacterData?.GetEquippedSkill(SkillTable.STANCE_SLOTIDX)?.Skill_ID ?? 0;

    /// <param name="owner">None while nobody is known for this side.</param>
    public virtual void InitUserData(BasePlayerData? owner)
    {
        sceneObject.active = owner != null;
        if (owner != null)
            InitPreview(owner);
    }

    /// <summary>Shows all that is known of him.</summary>
    void InitPreview(BasePlayerData owner)
    {
        var boxer = owner.MainCharacterData;
        opponentInfo.Init(owner);
        opponentSkill.Init(boxer);
        opponentEquip.Init(boxer);
        sponsor.Set(boxer?.Sponsor, isPlayer: owner is PlayerAccountData);
        sprbBuffIcon.Set(boxer?.PresetData, Side);
        topInfo.Set(owner is AIPlayerData ? 0 : owner.MemberIDX);
    }

    /// <summary>Each stance beats some others.</summary>
    public void SetStanceAdvantage(int own, int enemyStance)
    {
        var isKnown = own > 0 && enemyStance > 0;
        if (isKnown && SkillTable.Instance.IsAdvantageType(own, enemyStance))
            opponentSkill.ShowStanceAdvantage(isAdv: true);
        else if (isKnown && SkillTable.Instance.IsAdvantageType(enemyStance, own))
            opponentSkill.ShowStanceAdvantage(isAdv: false);
        else
            opponentSkill.HideStanceAdvantage();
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
