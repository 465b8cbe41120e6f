namespace Game.Features.Player.Profile;

public sealed partial class UIProfilePanel
{
    readonly int[] superrichRec = new int[(int)eSuperRichType.MAX];

    List<PlayLog> _playLogList = [];

    MatchRecord worldRec, leagueRec, defenceRec, promotorRec;

    /// <summary>The shares of all trophies in percent, one added to the other.</summary>
    int trophyRec;
    int bioArchiveRec, costumeRec;

    /// <summary>The way to the whole record, once the server has told it, with the matches won and lost.</summary>
    public UICustomButton recordButton = null!;
    public UILabelHelper _winLoseLabel = null!;

    public void OnClickRecord() => UIPopupUtil.ShowPopup(UIRecordPopup.NAME, new()
    {
        { UIRecordPopup.MATCHES, new() { [MatchType.ARCADE] = worldRec, [MatchType.CHALLENGER] = leagueRec, [MatchType.PROMOTER] = promotorRec } },
        { UIRecordPopup.DEFENCE, defenceRec },
        { UIRecordPopup.RECORDS, new()
        {
            [RecordType.Superrich_House] = superrichRec[(int)eSuperRichType.HOUSE], [RecordType.Superrich_Vehicle] = superrichRec[(int)eSuperRichType.VEHICLE],
            [RecordType.Superrich_Staff] = superrichRec[(int)eSuperRichType.STAFF], [RecordType.Trophy] = trophyRec,
            [RecordType.BioArchive] = bioArchiveRec, [RecordType.CostumeCollection] = costumeRec,
        } },
        { UIProfileRecordPopup.PLAY_LOG_LIST, _playLogList }, { UIProfileRecordPopup.IS_My_PROFILE, isMyProfile },
    });

    /// <summary>Players whom nobody plays have a past too, which the server knows.</summary>
    void SetPlayLogData(List<PlayLog> logs)
    {
        if (isGone)
            return;

        (_playLogList, recordButton.isEnabled) = (logs, true);
        (worldRec, leagueRec, promotorRec) = (MatchRecord.Of(logs, MatchType.ARCADE), MatchRecord.Of(logs, MatchType.CHALLENGER), MatchRecord.Of(logs, MatchType.PROMOTER));
        defenceRec = MatchRecord.OfDefence(logs);
        _winLoseLabel.sceneObject.active = true;
        _winLoseLabel.DoRefresh([MatchRecord.Of(logs).Won, MatchRecord.Of(logs).Lost]);
    }

    void SetRecordInfo(UserProfileData profile)
    {
        for (var type = eSuperRichType.HOUSE; type < eSuperRichType.MAX; type++)
            superrichRec[(int)type] = SuperRichTable.Instance.GetSuperRichData(type)?
                .Count(row => row.IsActive && profile.Superrich_Info?.Exists(owned => owned.id == row.Id) == true) ?? 0;

        var rewarded = (profile.ACHIEVEMENTS ?? []).Where(status => status.isRewarded).Select(status => status.AchievementID).ToHashSet();
        trophyRec = AchievementTable.Instance.GetTrophyDataList().Sum(trophy => TrophyCase.GoalsOf(trophy) is { Count: > 0 } goals
            ? (int)Math.Round(goals.Count(goal => rewarded.Contains(goal.AchievementID)) * 100.0 / goals.Count)
            : 0);
        (bioArchiveRec, costumeRec) = (profile.BioLevel, profile.COSTUME_COLLECTION_CNT);
    }
}
