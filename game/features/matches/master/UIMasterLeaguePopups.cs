namespace Game.Features.Matches.Master;

/// <summary>Everybody's place in the season that runs.</summary>
public sealed class UIMasterLeagueProgressInfoPopup : UIPopupActivity
{
    public const string NAME = "MasterLeagueProgressInfoPopup";

    public UILabel _informationDesc = null!;
    public UIRecyclingScrollView _scrollView = null!;

    static MasterLeagueManager League => MasterLeagueManager.instance;

    public override void OnCreate(Intent it)
    {
        var members = League.TotalParticipantMembers;
        _informationDesc.SetTextWithId(League.IsFinal ? "Popup_MLProgressInfo_FinalsDesc" : "Popup_MLProgressInfo_TryoutDesc");
        _scrollView.Initialization(members.Count, (item, index) =>
            item.GetComponent<UIMasterLeagueRankListItem>()?.SetRankListItem(members[index], index + 1,
                League.IsFinal && League.Targets.Exists(target => target.MemberIdx == members[index].MemberIdx)));
    }

    /// <summary>The player sees his own place.</summary>
    public override void OnCreateCompleted() => _scrollView.AutoScroll(Math.Max(0, League.TotalParticipantMembers.FindIndex(one => one.MemberIdx == GameService.memberIdx) - 3));

    public override void OnClose()
    {
    }

    public void OnClickMasterLeagueEndRewardInfoBtn() => RivalLeagueManager.ShowGradeInfoPopup(RivalLeagueTable.Instance.MasterGrade);

    public void OnClickFrames() => UIPopupUtil.ShowPopup(UIMasterLeagueSeasonEndRankRewardInfoPopup.NAME);
}

/// <summary>The conditions of the round: what attackers get or may not do, and what helps defenders.</summary>
public sealed class UIMasterLeagueBuffInfoPopup : UIPopupActivity
{
    public const string NAME = "MasterLeagueBuffInfoPopup";

    /// <summary>One line for each.</summary>
    public UILabel _attackers = null!, _defenders = null!;

    public override void OnCreate(Intent it)
    {
        var forces = GameModeExtraForceTable.Instance.GetGameModeExtraForceDataList(1) ?? [];
        _attackers.text = Lines([.. forces.Select(force => force.ExpressGroupNumDesc), .. MasterLeagueBuffManager.GetBuffs(isAttacker: true).Select(buff => buff.StringDesc)]);
        _defenders.text = Lines(MasterLeagueBuffManager.GetBuffs(isAttacker: false).Select(buff => buff.StringDesc));
    }

    public override void OnClose()
    {
    }

    static string Lines(IEnumerable<string> keys) => string.Join("\n", keys.Select(StringTable.Instance.GetItem));
}

/// <summary>Once after each season: the player's place, and what comes by letter for it.</summary>
public sealed class UIMasterLeagueSeasonEndRankRewardAlarmPopup : UIPopupActivity
{
    static readonly IntentKey<int> LastMasterLeagueSeasonRanking = new(), LastMasterLeagueSeasonScore = new();

    public const string NAME = "MasterLeagueSeasonEndRankRewardAlarmPopup";

    /// <summary>Its text has a place for the rank.</summary>
    public UILabelHelper _rankInfoLabel = null!;
    public UIArcadeRewardContainer _rewardGrid = null!;

    public static Intent Create(int rank, int score) => new() { { LastMasterLeagueSeasonRanking, rank }, { LastMasterLeagueSeasonScore, score } };

    public override void OnCreate(Intent it)
    {
        var rank = it.Get(LastMasterLeagueSeasonRanking);
        var packages = RivalLeagueTable.Instance.GetEndReward(RivalLeagueTable.Instance.MasterGrade, rank, it.Get(LastMasterLeagueSeasonScore))?.Set_RewardPackageIDs_Img ?? [];
        if (MasterLeagueRewardTable.Instance.GetRankerReward(rank) is { } frame)
            packages = [.. packages, frame.PackageID];
        _rankInfoLabel.DoRefresh([RivalLeagueManager.GetRankExpressWay(rank)]);
        _rewardGrid.Set(packages.SelectMany(package => RewardTable.Instance.GetPackageItem(package) ?? []));
    }

    public override void OnClose()
    {
    }
}

/// <summary>The frames for a season's best, and what they do.</summary>
public sealed class UIMasterLeagueSeasonEndRankRewardInfoPopup : UIPopupActivity
{
    public const string NAME = "MasterLeagueSeasonEndRankRewardInfoPopup";

    public UIMasterLeagueSeasonEndRankListItem[] rows = [];

    public override void OnCreate(Intent it)
    {
        var frames = MasterLeagueRewardTable.Instance.MasterLeagueSeasonEndRankerRewardDataList;
        for (var i = 0; i < rows.Length; i++)
        {
            rows[i].sceneObject.active = i < frames.Count;
            if (i < frames.Count)
                rows[i].Set(i == 0 ? 1 : frames[i - 1].RankRange + 1, frames[i]);
        }
    }

    public override void OnClose()
    {
    }
}

/// <summary>A frame, and for which places.</summary>
public sealed class UIMasterLeagueSeasonEndRankListItem : SceneComponent
{
    public UILabel _rank = null!, _frameName = null!, _effectDesc = null!;
    public UISprite _frameImage = null!;

    public void Set(int first, MasterLeagueSeasonEndRankerRewardData row)
    {
        _rank.text = UIRivalLeagueGradeInfoPopup.Places(first, row.RankRange);
        if (RewardTable.Instance.GetPackageItem(row.PackageID) is not [var reward, ..] || ProfileFrameTable.Instance.GetProfileFrameData(reward.ID) is not { } frame)
            return;

        _frameImage.SetSprite(frame.ProfileFrameImg);
        _frameName.SetTextWithId(frame.ProfileFrameName);
        _effectDesc.text = string.Join("\n", (ProfileFrameTable.Instance.GetForceGroupDataList(frame.ForceGroupID) ?? [])
            .Select(force => StringTable.Instance.Format(force.ForceTypeTooltipDesc, force.ForceTypeParameter1)));
    }
}

/// <summary>Once a day: which phase runs, and what there is to do in it.</summary>
public sealed class UIMasterLeagueProgressAlarmPopup : UIPopupActivity
{
    public const string NAME = "MasterLeagueProgressAlarmPopup";

    public UILabel _phase = null!, _desc = null!;
    public UIRemainTime _remainingTime = null!;

    static MasterLeagueManager League => MasterLeagueManager.instance;

    public override void OnCreate(Intent it)
    {
        _phase.SetTextWithId($"MasterPhase_{League.CurrentMasterLeagueState}");
        _desc.SetTextWithId($"MasterPhase_{League.CurrentMasterLeagueState}_{(League.IsMasterLeagueParticipant ? "In" : "Out")}");
        _remainingTime.Set(League.CurrentStateEnd);
    }

    public override void OnClose()
    {
    }

    public void OnGotoHubScene()
    {
        OnCancel();
        GameManager.Goto(GameSceneType.MasterLeagueHub);
    }
}

/// <summary>The same for who only watches, with the five whom all hunt.</summary>
public sealed class UIMasterLeagueContentsPromotionAlarmPopup : UIPopupActivity
{
    public const string NAME = "MasterLeagueContentsPromotionAlarmPopup";

    public UILabel _subTitle = null!, _progressGuide = null!;
    public UIRemainTime _remainingTime = null!;
    public UIMasterLeagueFace[] _faces = [];

    static MasterLeagueManager League => MasterLeagueManager.instance;

    public override void OnCreate(Intent it)
    {
        _subTitle.SetTextWithId($"MasterPhase_{League.CurrentMasterLeagueState}");
        _progressGuide.SetTextWithId($"MasterPhase_{League.CurrentMasterLeagueState}_Out");
        _remainingTime.Set(League.CurrentStateEnd);
        for (var i = 0; i < _faces.Length; i++)
            _faces[i].Set(League.TopScoreRankers?.ElementAtOrDefault(i));
    }

    public override void OnClose()
    {
    }

    public void OnGotoHubScene()
    {
        OnCancel();
        GameManager.Goto(GameSceneType.MasterLeagueHub);
    }
}

/// <summary>One of the five.</summary>
public sealed class UIMasterLeagueFace : SceneComponent
{
    public UIProfileIcon _profile = null!;
    public UILabelGradient _userName = null!;

    public void Set(MatchUserProfileHub? one)
    {
        sceneObject.active = one != null;
        if (one == null)
            return;
        _profile.Set(one.ProfileImgUrl, one.MemberIdx, one.FrameID);
        _userName.text = one.UserName ?? "";
        _userName.ApplyNickNameStyle(one.NickID);
    }
}
