using Game.Features.Missions.Screen;

namespace Game.Tests.UI.Answers;

public sealed partial class StateTests
{
    /// <summary>Of every request.</summary>
    static readonly HashSet<string> _envelope = ["SESSION_KEY", "MEMBER_IDX", "SEQ", "STORE_KEY", "REVISION"];

    /// <summary>What buttons ask the server for.</summary>
    void OfPresses()
    {
        Join(eClanMemberPosition.ClanMaster, ("CLAN_SKILL_SLOT_INFO", new ClanSkillSlotItem { OpenSlotCount = 1 }), ("WEALTH_DATA", new PlayerWealth { SCoin = 90_000 }));
        AccountDataManager.instance.ResetData(JsonData.Parse("""{ "GOLD": 1000000, "CASH": 5000 }"""));
        QuorinsInventory.Instance.SetProfileData(new() { InventoryMaxCount = 50 });
        Send("ClanInfoPanel", "_waitingJoinTab", "accept");
        Send("ClanInfoPanel", "_waitingJoinTab", "refuse");
        Send("ClanInfoPanel", "_waitingJoinTab", "refuseAll");
        Send("ClanInfoPanel", "SkillButton", "price");
        Send("ClanInfoPanel", "SkillButton", "openButton");
        Send("ClanManagementPanel", "MembersButton", "follow", "_button2");
        Send("ClanManagementPanel", "MembersButton", "expel", "_button2");
        Send("ClanBattleMainPanel", "_vehicleIcon");
        Send("ClanBattleMainPanel", "Action");
        Send("ClanGrowthPanel", "_dayBoxBtn");
        Send("ClanGrowthPanel", "_donateButton");
        Send("ClanGrowthPanel", "Givers", "thank");
        Send("ClanGrowthPanel", "Givers", "thankAll");
        Send("ClanHubPanel", "stamp");
        Send("ClanGrowthPanel", "prizes");

        Join(eClanMemberPosition.ClanMember, ("CLAN_REWARD", new ClanRewardInfo { HasSeasonReward = true, Prizes = 1, LastPrizes = 1, SeasonRank = 3 }));
        Send("ClanGrowthPanel", "prizes", "take");
        Send("ClanInfoPanel", "_leaveButton", "_button2");

        Answer(Friends(gifts: 0, matches: 0, parted: 0));
        Send("SocialPanel", "dollarButton");
        Send("SocialPanel", "delete", "_button2");
        Send("SocialPanel", "FindButton", "ask");
        Send("SocialPanel", "InboxButton", "accept");
        Send("SocialPanel", "InboxButton", "refuse");
        Send("SocialPanel", "InboxButton", "refuseAll");

        Answer([("MAIL_ARRAY", new[] { Letter(2, RewardTypes.REWARD_GOLD, 0, 300), Letter(3, RewardTypes.REWARD_CASH, 0, 5) })]);
        Send("MailPopup", "buttonReceive");
        Send("MailPopup", "_receiveAllButton");

        DoMissions(50);
        foreach (var page in new[] { "Missions_Today", "Missions_Repeat" })
        {
            AchievementsPanel.Wanted = page;
            Send("AchievementsPanel", "main");
        }
    }

    /// <summary>Presses one after the other, also of a window that opens, and notes what is asked for after the last one.</summary>
    void Send(string screen, params string[] buttons)
    {
        _screens.panels.Hide();
        if (screen.EndsWith("Popup", StringComparison.Ordinal))
            UIPopupUtil.ShowPopup(screen);
        else
            _screens.panels.Show(screen);
        Wait();
        foreach (var button in buttons[..^1])
        {
            _screens.Click(button);
            Wait();
        }
        var before = _server.calls.Count;
        _screens.Click(buttons[^1]);
        for (var asked = -1; asked < _server.calls.Count;)
        {
            asked = _server.calls.Count;
            Wait();
        }
        _lines.Add($"{screen}: {string.Join(", ", buttons)}");
        foreach (var call in _server.calls.Skip(before))
            _lines.Add($"  {call.Path} {string.Join(", ", call.Body.Keys.Except(_envelope).Select(key => $"{key} {call.Body[key]?.ToJson()}"))}");
        if (_screens.popups.CurPopup is { } popup)
            _lines.Add($"  opens {popup.sceneObject.name}");

        // A box opens once all are glad.
        _screens.Step(frames: 300);
        _screens.popups.CloseAllPopup();
        _screens.Step();
    }
}
