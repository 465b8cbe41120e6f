namespace Game.Features.Leagues.Opponents;

/// <summary>One side of a match that comes: who he is, what he brings into the ring, and who stands behind him.</summary>
public abstract class UIBoxerInfoBase : SceneComponent
{
    /// <summary>None while nobody is known for this side.</summary>
    stOpponentData? _opponentData;

    public OpponentPreviewInfo opponentInfo = null!;
    public OpponentPreviewSkill opponentSkill = null!;
    public OpponentPreviewBio opponentBio = null!;

    /// <summary>His gear and his mega punch.</summary>
    public UIEquipmentAndSkillView opponentEquip = null!;

    /// <summary>How often he was a champion.</summary>
    public UILeagueTopInfo topInfo = null!;
    public UIBoxerInfoSponsor sponsor = null!;
    public SparringBuffIcon sprbBuffIcon = null!;

    protected abstract OpponentType type { get; }

    /// <summary>Form from sparring helps whoever attacks otherwise than whoever is attacked.</summary>
    SparringBuffType SparringSide => type == OpponentType.Player ? SparringBuffType.Attack : SparringBuffType.Defense;

    /// <param name="owner">None while nobody is known for this side.</param>
    public virtual void InitUserData(BasePlayerData? owner)
    {
        _opponentData = owner?.ToOpponentData(type);
        OpponentActive(owner != null);
        InitPreview();
    }

    /// <summary>His way of fighting.</summary>
    public SkillItemData? GetStance() => _opponentData?.boxer?.GetEquippedSkill(SkillTable.STANCE_SLOTIDX)?.data;

    /// <summary>Each stance beats some others.</summary>
    public void SetStanceAdvantage(SkillItemData? enemyStance)
    {
        var (own, other) = (GetStance()?.Skill_ID ?? 0, enemyStance?.Skill_ID ?? 0);
        if (own > 0 && other > 0 && SkillTable.Instance.IsAdvantageType(own, other))
            opponentSkill.ShowStanceAdvantage(isAdv: true);
        else if (own > 0 && other > 0 && SkillTable.Instance.IsAdvantageType(other, own))
            opponentSkill.ShowStanceAdvantage(isAdv: false);
        else
            opponentSkill.HideStanceAdvantage();
    }

    protected virtual void OpponentActive(bool active) => sceneObject.active = active;

    /// <summary>Shows all that is known of him.</summary>
    void InitPreview()
    {
        if (_opponentData is not { } data)
            return;

        opponentInfo.Init(data);
        opponentSkill.Init(data);
        opponentBio.Init(data);
        opponentEquip.Init(data.boxer);
        sponsor.Set(SponsorManager.GetUserSponsorOption(data.equippedVip), isPlayer: data.owner is PlayerAccountData);
        sprbBuffIcon.Set(data.SparringBuffIdx, data.SparringBuffTime, SparringSide);
        topInfo.Set(data.owner is AIPlayerData ? 0 : data.memberIdx);
    }
}
