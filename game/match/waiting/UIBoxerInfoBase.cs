namespace Game.Match.Waiting;

/// <summary>One side of a match that comes: who he is, what he brings into the ring, and who stands behind him.</summary>
public abstract class UIBoxerInfoBase : SceneComponent
{
    /// <summary>None while nobody is known for this side.</summary>
    stOpponentData? _opponentData;

    public OpponentPreviewInfo opponentInfo = null!;
    public OpponentPreviewGlove opponentGlove = null!;
    public OpponentPreviewSkill opponentSkill = null!;
    public OpponentPreviewEquip opponentEquip = null!;
    public OpponentPreviewBio opponentBio = null!;

    /// <summary>How often he was a champion.</summary>
    public UILeagueTopInfo topInfo = null!;
    public UIBoxerInfoSponsor sponsor = null!;
    public SparringBuffIcon sprbBuffIcon = null!;

    protected abstract OpponentType type { get; }

    /// <summary>Who stands here; none while nobody is known.</summary>
    protected abstract BasePlayerData? owner { get; }

    /// <summary>Whom he sends into this match; none for his main boxer.</summary>
    int? boxerId => GameManager.match?.GetCorner(type == OpponentType.Player) is { boxerId: > 0 and var sent } corner && corner.owner == owner ? sent : null;

    /// <summary>Form from sparring helps whoever attacks otherwise than whoever is attacked.</summary>
    SparringBuffType SparringSide => type == OpponentType.Player ? SparringBuffType.Attack : SparringBuffType.Defense;

    /// <summary>Shows whoever stands on this side.</summary>
    public virtual void InitUserData()
    {
        _opponentData = owner?.ToOpponentData(type, boxerId);
        sceneObject.active = _opponentData != null;
        InitPreview();
    }

    /// <summary>His way of fighting.</summary>
    public SkillItemData? GetStance() => _opponentData?.boxer?.GetEquippedSkill(SkillTable.STANCE_SLOTIDX)?.data;

    /// <summary>What he has scored in the master league, when a match of it plays again.</summary>
    public void ShowMasterLeagueScore()
    {
        if (_opponentData is { memberIdx: var member } && MasterLeagueManager.instance.GetReplayScore(member) is >= 0 and var score)
            opponentInfo.SetMasterLeagueValue(score);
    }

    /// <summary>Each stance beats some others. Newcomers have no other one to take yet.</summary>
    public void SetStanceAdvantage(SkillItemData? enemyStance)
    {
        var (own, other) = (GetStance()?.Skill_ID ?? 0, enemyStance?.Skill_ID ?? 0);
        if (Newcomer.isHere)
            opponentSkill.HideStanceAdvantage();
        else if (own > 0 && other > 0 && SkillTable.Instance.IsAdvantageType(own, other))
            opponentSkill.ShowStanceAdvantage(isAdv: true);
        else if (own > 0 && other > 0 && SkillTable.Instance.IsAdvantageType(other, own))
            opponentSkill.ShowStanceAdvantage(isAdv: false);
        else
            opponentSkill.HideStanceAdvantage();
    }

    /// <summary>Shows all that is known of him.</summary>
    void InitPreview()
    {
        if (_opponentData is not { } data)
            return;

        SetVipInfo(SponsorManager.GetUserSponsorOption(data.equippedVip));
        opponentInfo.Init(data);
        opponentGlove.Init(data);
        opponentSkill.Init(data);
        opponentEquip.Init(data);
        opponentBio.Init(data);
        sprbBuffIcon.Set(data.SparringBuffIdx, data.SparringBuffTime, SparringSide,
            showsNone: data.owner is not AIPlayerData && GameManager.match is { hasSparring: true } && ContentsUnlock.IsUnlock("SPRBuffReady"));
        topInfo.Set(data.owner is AIPlayerData ? 0 : data.memberIdx);
        opponentInfo.LeaveRoom(topInfo.length);
    }

    void SetVipInfo(UserSponsorOption? option) => sponsor.Set(option, isPlayer: _opponentData?.owner is PlayerAccountData);
}
