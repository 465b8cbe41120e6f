using Engine;

namespace Desktop;

/// <summary>
/// A program that is never closed. The player stands before one countdown after the other when midnight comes, so that each day, week, phase and season
/// turns under his eyes, and a picture of each shows what he finds. Whatever the server refuses him is a fault.
/// </summary>
sealed class Nights(Driver driver, string folder)
{
    static readonly string[] _screens =
    [
        "Menu", "InAppMode", "BattleLaboratoryList", "BattleLaboratoryTagMatchMain", "BossBattleList", "EventModeList", "KnockoutInfoMode", "KnockoutMode", "KnockoutShopMode",
        "RivalLeagueMemberList", "MasterLeagueHub", "LeaderBoardMode", "StarPointRoad", "AchievementsMode", "GearPotentialPowerMain", "MissionPass", "StepSeasonPass", "HealthClubMode",
        "Staff", "SuperRichMode", "SelectMatchMode", "LeaguePlayerSearch", "SkillEnterMode", "CharacterMode", "SocialMode", "ClanHub", "ClanGrowthMode", "ClanDonationMode", "ClanShopMode",
    ];

    readonly List<string> _faults = [];

    /// <summary>Answers what went wrong.</summary>
    public List<string> Pass(int nights)
    {
        Directory.CreateDirectory(folder);
        for (var night = 0; night < nights; night++)
        {
            var screen = _screens[night % _screens.Length];
            if (screen == "MasterLeagueHub" && !MasterLeagueManager.IsMasterLeagueContentsUnlocked)
                continue;
            GameManager.Goto(screen);
            driver.Rest();
            if (GameManager.curSceneName != screen)
                continue;

            // What is said at the door has nothing to do with the night; a closed one opens another time.
            var isOpen = Refusal() == null;
            UIPopupManager.instance.CloseAllPopup();
            driver.Wait(1);
            Clock.SkipTime(CommonUtil.UTCNow.Date.AddDays(1).AddMinutes(1) - CommonUtil.UTCNow);
            driver.Wait(1);
            driver.WaitUntil(() => !GameManager.IsDayTurning, () => "the day does not turn");
            for (var look = 0; look < 3; look++)
            {
                // A screen asks again for what its first answers name, and pictures come with another.
                driver.Rest();
                driver.Wait(1);
            }
            driver.Save(Path.Combine(folder, $"{night + 1:000}_{CommonUtil.UTCNow:MMdd}_{screen}.png"));
            if (isOpen && Refusal() is { } text)
                _faults.Add($"{CommonUtil.UTCNow:ddd dd MMM} on {screen}: {text}");
            UIPopupManager.instance.CloseAllPopup();
        }
        return _faults;
    }

    /// <summary>The window that says that the server wanted something else.</summary>
    static string? Refusal() => UIPopupManager.instance.CurPopup?.sceneObject.AllBelow<UILabel>().Select(label => label.text).ToList() is { } texts
        && texts.Contains(StringTable.Instance.GetItem("Popup_Error_Title")) ? string.Join(" ", texts) : null;
}
