using Engine;
using Server;

namespace Game.Tests.UI.Answers.Together;

/// <summary>What a player sets once and for all, and whom he meets.</summary>
public sealed class StartStoryTests : PlayedTogether
{
    /// <summary>A new name and a new country cost something, and stay.</summary>
    [ToldIn("together/passport", inOrder: true)]
    public void Passport()
    {
        _unread = "/(Pictures|Frames|Names)/_scrollView/|_tapGrid/|_flagListObjects";
        Change(Anna, account => (account.Change<ProfileData>().Cash, account.Change<ProfileData>().BonusCash) = (149, 0));
        ComeAnew();
        Meet("Berta");
        Open("UINameChangePopup");
        foreach (var name in new[] { "B", "Be rta!", "Berta", "Carla" })
        {
            Write("_input", name);
            Press("check");
        }
        Press("_submitBtn");
        Open("UINameChangePopup");
        Open("UINationalityChangePopup");
        Press("_changeBtn", "DE", "FR", "_changeBtn");
        Change(Anna, account => account.Change<ProfileData>().Cash = 50);
        ComeAnew();
        Open("UINationalityChangePopup");
        Press("DE", "FR", "_changeBtn");
        ComeAnew();
        Open("UINationalityChangePopup");
        Open("ProfileManagementPopup");
        Press("71009", "_btnChange");
        Open("ProfileManagementPopup");
    }

    /// <summary>What she chose in the settings is there again when she comes back.</summary>
    [ToldIn("together/settings", inOrder: true)]
    public void Settings()
    {
        _unread = "Tab/o(n|ff)/|InGamePage/[a-z]+/|(icon|Icon|thumb|angle|Name|name|aption|Key|none)$";
        Open("KorvaneOptionPopup");
        Press("soundMinus", "bgmMinus", "fullScreenToggle", "InGameTab", "_lowStaminaToggle", "_systemIndicator", "_keyHints", "_touchFeedBack");
        Press("NotificationTab", "PushGroupRow 2/_toggle", "_allPushNotification", "_allPushNotification", "_nightToggle");
        _screens.popups.CloseAllPopup();
        ComeAnew();
        Open("KorvaneOptionPopup");
        Press("NotificationTab", "InGameTab");
    }

    /// <summary>How strong somebody is of whom one reads only his points, when a player fights him, and when a computer does.</summary>
    [ToldIn("together/strangers", inOrder: true)]
    public void Strangers() => _home.Change(accounts =>
    {
        foreach (var points in new[] { 0, 150, 300, 700, 1200, 2000, 3000, 5000, 9000, 20_000, 50_000 })
        {
            var who = accounts.People.Near(points, 1)[0];
            var person = accounts.Find(who.Number)!;
            var (boxers, guest) = (person.Get<Boxers>(), accounts.FindGuest(who.Number)!);
            _lines.Add($"{who.StarPoints} star points: level {who.Level}, trained to {boxers.Stats[who.Face][StatType.POWER_JAB].STAT_LEVEL}, and to {guest.CharacterStatData?[StatType.POWER_JAB].STAT_LEVEL} for computers, "
                + $"{boxers.Skills.Count} skills, {boxers.GearSlots.Count} pieces of level {person.Get<Bag>().Gear.Max(gear => gear.level)}");
        }
        return true;
    });

    void Open(string window) => Do($"opens {window}", () =>
    {
        _screens.popups.CloseAllPopup();
        UIPopupUtil.ShowPopup(window);
    });
}
