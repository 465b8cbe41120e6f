using Game.Features.Bosses.Screens;

namespace Game.Features.Bosses;

public sealed partial class BossBattleManager : IAnswerReader
{
    public static readonly IntentKey<ClanBossInfo> CLANBOSS_INFO = new();

    /// <summary>The boss whom the clan fights, or fought last; none before the first.</summary>
    public ClanBossInfo? CurrentClanBossInfo { get; private set; }

    /// <summary>The player, as that boss has met him.</summary>
    public ClanMemberInfoEx? ClanBossMember { get; private set; }

    /// <summary>Who took most of his health.</summary>
    public List<ClanBossRankDesc> ClanBossRanking { get; private set; } = [];

    public bool IsClanBossAlive => CurrentClanBossInfo is { IsBreak: false } boss && !CommonUtil.IsExpired(boss.BossEndTime);

    public static int ClanBossTries => (int)ConstantTable.Instance[ConstantsType.ClanBossAppearPlayCount];

    /// <summary>Any answer may tell that somebody has found a boss.</summary>
    public static void ReadAnswer(JsonData answer)
    {
        if (!available || answer.ToObject<ClanBossInfo>("CLANBOSS_INFO") is not { } boss)
            return;

        var isNew = instance.CurrentClanBossInfo?.BossAppearTime != boss.BossAppearTime;
        instance.CurrentClanBossInfo = boss;
        instance.ClanBossMember = answer.ToObject<ClanMemberInfoEx>("CLANBOSS_MEMBER_INFO") ?? instance.ClanBossMember;
        instance.ClanBossRanking = answer.ToObject<List<ClanBossRankDesc>>("CLANBOSS_RANKLIST") ?? instance.ClanBossRanking;
        if (isNew)
            instance.Announce(boss);
    }

    /// <summary>His hall is entered. Without one, the first of them waits there for somebody to find him.</summary>
    public void ChooseClanBoss()
    {
        var boss = CurrentClanBossInfo?.BossIdx ?? BossBattleTable.Instance.ClanBossBattleDataList.FirstOrDefault()?.ID ?? 0;
        if (BossBattleTable.Instance.GetStageGroupData(boss, 1) is not { } stage || stage == CurrentStageGroupData)
            return;

        SetStageGroupData(stage);
        CurrentBossAIPlayerData = GetOpponent(stage);
    }

    /// <summary>Once for each boss, when the player comes back to the lobby.</summary>
    void Announce(ClanBossInfo boss)
    {
        const string Key = "CLAN_BOSS_SEEN";
        var moment = boss.BossAppearTime.Ticks.ToString(CultureInfo.InvariantCulture);
        if (!IsClanBossAlive || CommonUtil.GetString(Key, "") == moment)
            return;

        CommonUtil.SetString(Key, moment);
        NotificationManager.ClanBossBattle.SetKey();
        SerialTaskManager.instance.AddSerialTask(new PopupTask(
            new EndTutorialTrigger(), SerialTaskPriority.EventNotice, new(UIClanBossBattleDiscoverPopup.NAME, new() { { CLANBOSS_INFO, boss } })));
    }

    void ForgetClanBoss() => (CurrentClanBossInfo, ClanBossMember, ClanBossRanking) = (null, null, []);
}
