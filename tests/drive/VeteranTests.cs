using System.Diagnostics;

namespace Drive;

/// <summary>Somebody has come far. Playing that far takes its time, so his tests stand together.</summary>
public sealed partial class VeteranTests      // VeteranTests.Gear.cs: all that one does with gear
{
    string _home = "";
    Driver _driver = null!;

    static PlayerAccountData Player => AccountDataManager.UserData!;

    static int Boxer => Player.MainCharacterID;

    static (long Power, int Health) Shown => (GearPower.Of(Boxer), Player.StatSystem.GetMaxHP(Boxer));

    [SetUp]
    public void PlayCareer()
    {
        _home = Directory.CreateTempSubdirectory("career-").FullName;
        CareerHome.CopyTo(_home);
    }

    [TearDown]
    public void End() => Directory.Delete(_home, recursive: true);

    /// <summary>How strong a boxer is: one number, which client and server work out from the same things, whatever the player changes.</summary>
    [Test]
    public void WhatIsPutOnAgainChangesNothingAndTheServerAgrees()
    {
        using var game = new DrivenGame(home: _home);
        _driver = game.Driver;
        game.EnterLobby();
        GiveChip(out var chip);
        Do(done => BioGearService.RequestBioEquip(Boxer, chip, done));
        Do(done => GameItemService.SelectOmegaSet(Boxer, OmegaLaboratoryTable.Items.Keys.First(), 0, isEquip: true, done));
        Wear(GearSlotType.ARMOR_SLOT1, QuorinsInventory.GetOwnedGearAll().First(gear => GearPlaces.IsFor(GearSlotType.ARMOR_SLOT1, gear.GearItemData)).sn);
        Assert.That(Player.StatSystem.GetLevel(Boxer, eClientStatTableType.BioGear, StatType.HEALTH), Is.GreaterThan(0), "the chip and what all chips together add to it");
        var all = Shown;

        foreach (var (place, gear) in Player.MainCharacterData!.EquippedGearItemDict.ToList())
        {
            if (place != GearSlotType.GLOVE_SLOT1)
            {
                Do(done => GameItemManager.instance.RequestReleaseGloveSlot(Boxer, place, (result, _) => done(result)));
                Assert.That(Shown.Power, Is.LessThan(all.Power), $"without {place}");
            }

            Wear(place, gear.sn);
            Assert.That(Shown, Is.EqualTo(all), $"{place} on again");
        }

        Do(done => BioGearService.RequestBioEquip(BioGearManager.NOT_EQUIP_CHARACTERID, chip, done));
        Assert.That(Shown.Power, Is.LessThan(all.Power), "without the chip");
        Do(done => BioGearService.RequestBioEquip(Boxer, chip, done));
        Assert.That(Shown, Is.EqualTo(all), "the chip in again");

        // Gloves that grow never make weaker.
        var gloves = QuorinsInventory.GetOwnedGears(gear => gear is { GearType: GearItemType.GLOVE, IsMaxLevel: false } && gear.GearItemData!.GradeUpID > 0);
        var weak = gloves.MaxBy(gear => Player.IsAnyEquipGear(gear.sn))!;
        var food = gloves.First(gear => gear != weak && !Player.IsAnyEquipGear(gear.sn)).sn;
        Do(done => GameItemService.RequestGearUpgrade(weak.sn, [food], RewardTypes.REWARD_GOLD, (result, _) => done(result)));
        Assert.That(Shown.Power, Is.GreaterThanOrEqualTo(all.Power), "after gloves have grown");
    }

    void Wear(GearSlotType place, long gear) => Do(done => GameItemManager.instance.RequestEquipGearSlot(Boxer, place, gear, (result, _) => done(result)));

    /// <summary>Three copies: enough for the second level, from which on all chips together give something.</summary>
    void GiveChip(out int chip)
    {
        var ticket = GearSelectTable.Items.Values.First(row => row.Type == eSelectCatalogueType.BIO_GEAR);
        var id = chip = GearSelectTable.Instance.GetGearSelectListDatas(ticket.GroupID)!.First(good => BioGearTable.Instance.GetBioGear(good.ItemID)!.Suits(Boxer)).ItemID;
        Wait(done => GameItemService.UseGearSelectInventory(ticket.ID, id, 3, _ => done()));
        while (BioGearManager.instance.GetBioGearInfo(id)!.item_level < 2)
            Wait(done => BioGearService.RequsetBioUpgrade(id, isCash: false, (_, _) => done()));
    }

    /// <summary>A request that succeeds. Afterwards the server says the same of the boxer as the client.</summary>
    void Do(Action<Action<QuorinsResult>> request)
    {
        QuorinsResult? result = null;
        Wait(done => request(answer =>
        {
            result = answer;
            done();
        }));
        Assert.That(result!.isSuccess, $"{result}");

        UserProfileData? profile = null;
        Wait(done => UserDataService.RequestUserProfileData(Player.MemberIDX, Boxer, (_, answer) =>
        {
            profile = answer;
            done();
        }));
        var known = new BasePlayerDataBuilder(profile).Build()!;
        Assert.That(Shown, Is.EqualTo((UIStatsPopup.GetUITotalValue(known.StatSystem, Boxer), known.StatSystem.GetMaxHP(Boxer))), "client and server");
    }

    void Wait(Action<Action> request)
    {
        var isDone = false;
        request(() => isDone = true);
        _driver.WaitUntil(() => isDone, () => "the server does not answer");
    }
}

/// <summary>The account of a player who has come far.</summary>
static class CareerHome
{
    /// <summary>His files by their names. Whoever needs him gets copies.</summary>
    static readonly Lazy<(string Name, byte[] Content)[]> _files = new(Play);

    public static void CopyTo(string home)
    {
        foreach (var (name, content) in _files.Value)
        {
            var file = Path.Combine(home, name);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, content);
        }
    }

    /// <summary>In a program of its own, since a process has one player.</summary>
    static (string, byte[])[] Play()
    {
        var checkout = TestContext.CurrentContext.TestDirectory;
        while (!File.Exists(Path.Combine(checkout, "Korvane.slnx")))
            checkout = Path.GetDirectoryName(checkout)!;
        var program = Path.Combine(checkout, "tools/career", Path.GetRelativePath(Path.Combine(checkout, "tests/drive"), TestContext.CurrentContext.TestDirectory), "Career.dll");
        var home = Directory.CreateTempSubdirectory("career-").FullName;
        try
        {
            using var career = Process.Start(new ProcessStartInfo("dotnet", [program, "--days", "3", "--gift", "--user", home]) { RedirectStandardOutput = true })!;
            var told = career.StandardOutput.ReadToEnd();
            career.WaitForExit();
            Assert.That(File.Exists(Path.Combine(home, "store.json")), told);
            return [.. Directory.GetFiles(home, "*", SearchOption.AllDirectories).Select(file => (Path.GetRelativePath(home, file), File.ReadAllBytes(file)))];
        }
        finally
        {
            Directory.Delete(home, recursive: true);
        }
    }
}
