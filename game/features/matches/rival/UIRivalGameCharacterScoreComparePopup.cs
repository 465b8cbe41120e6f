namespace Game.Features.Matches.Rival;

/// <summary>What each boxer has scored: in this cycle, and in the best one of the season.</summary>
public sealed class UIRivalGameCharacterScoreComparePopup : UIPopupActivity
{
    public const string NAME = "RivalGameCharacterScoreComparePopup";

    /// <summary>The best boxers first.</summary>
    List<RivalLeagueBattleInfoViewModel> _ongoingBattleInfoVMList = [], _bestBattleInfoVMList = [];

    public UILabelHelper _leftScore = null!, _rightScore = null!;
    public UIRecyclingScrollView _leftScrollView = null!, _rightScrollView = null!;
    public SceneObject _noCurrentCycleRecordObject = null!, _noCurrentSeasonRecordObject = null!;

    public override void OnCreate(Intent it)
    {
        var league = RivalLeagueManager.Instance;
        _ongoingBattleInfoVMList = [.. league.OngoingBattleRankingDictionary.Values.OrderByDescending(boxer => boxer.TotalGetScore)];
        _bestBattleInfoVMList = [.. league.BestBattleRankingDictionary.Values.OrderByDescending(boxer => boxer.TotalGetScore)];
        _noCurrentCycleRecordObject.active = _ongoingBattleInfoVMList.Count == 0;
        _noCurrentSeasonRecordObject.active = _bestBattleInfoVMList.Count == 0;
        _leftScore.DoRefresh([league.CurrentOngoingRivalGameScore]);
        _rightScore.DoRefresh([league.CurrentHighestRivalGameScore]);
        _leftScrollView.Initialization(_ongoingBattleInfoVMList.Count, (item, index) => SetCompareListItem(index, item, _ongoingBattleInfoVMList[index]));
        _rightScrollView.Initialization(_bestBattleInfoVMList.Count, (item, index) => SetCompareListItem(index, item, _bestBattleInfoVMList[index]));
    }

    static void SetCompareListItem(int index, UIRecyclingListItem item, RivalLeagueBattleInfoViewModel boxer) => item.GetComponent<UIRivalGameCharacterScoreCompareListItem>()?.SetListItem(
        CharacterTable.Instance.GetSelectableCommonData(boxer.UseCharacterID)?.IconName, StringTable.Instance.GetItem($"Common_FACE_Name_{boxer.UseCharacterID}"),
        index + 1, boxer.TotalGetScore, boxer.SameCharacterUseCount);
}

/// <summary>A boxer in the comparison.</summary>
public sealed class UIRivalGameCharacterScoreCompareListItem : SceneComponent
{
    public UISprite _chracterImage = null!;
    public UILabel _characterName = null!, _ranking = null!, _score = null!;

    /// <summary>Its text has a place for the number.</summary>
    public UILabelHelper _attackCount = null!;

    public void SetListItem(string? imgName, string charName, int rank, long score, int attackCount)
    {
        _chracterImage.SetSprite(imgName);
        (_characterName.text, _ranking.text, _score.text) = (charName, $"{rank}", $"{score:N0}");
        _attackCount.DoRefresh([attackCount]);
    }
}
