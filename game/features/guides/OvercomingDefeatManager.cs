namespace Game.Features.Guides;

/// <summary>Advice after lost matches.</summary>
public sealed class OvercomingDefeatManager : MonoSingleton<OvercomingDefeatManager>
{
    /// <summary>One defeat happens; after so many in a row the coach has something to say.</summary>
    const int DefeatsBeforeAdvice = 2;

    int _defeatsInARow;

    /// <summary>At least the points of one level.</summary>
    static bool HasPointsToSpend => AccountDataManager.UserData?.MainCharacterData is AccountCharacterData boxer
        && boxer.GetSkillPoint() >= Math.Max(1, ConstantTable.Instance[ConstantsType.LevelRewardSkillPoint]);

    /// <summary>Each time that a match is over.</summary>
    public void SaveMatchHistory() => _defeatsInARow = GameManager.isPlayerWin ? 0 : _defeatsInARow + 1;

    /// <summary>The player has read the result: what he can do better waits where he goes now.</summary>
    public void OfferAdvice()
    {
        if (_defeatsInARow < DefeatsBeforeAdvice)
            return;
        _defeatsInARow = 0;
        var it = new Intent { { UICommonGuidePopup.GUIDE_TYPE, HasPointsToSpend ? LoseGuideType.Skill : FindWeakness(GameManager.RecentlyPlayerGameResult) } };
        SerialTaskManager.instance.AddSerialTask(new PopupTask(new NextGameModeTrigger(), SerialTaskPriority.CommonGuidePopup, new(UICommonGuidePopup.NAME, it)));
    }

    public override void OnReset() => _defeatsInARow = 0;

    /// <summary>Whoever never guards learns that first, then to use his strongest punch.</summary>
    public static LoseGuideType FindWeakness(GameResultAttribute? match) => match switch
    {
        null => LoseGuideType.Common,
        { BlockCount: 0 } when match.GetTotalEvadeCount() == 0 => LoseGuideType.Survival,
        { megaPunchSuccessfulCount: 0 } => LoseGuideType.MegaPunch,
        _ => LoseGuideType.Common,
    };
}
