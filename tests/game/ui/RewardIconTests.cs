namespace Game.Tests.UI;

public sealed class RewardIconTests
{
    TestScreens _screens = null!;
    UICommonRewardIcon _icon = null!;

    [SetUp]
    public void Open()
    {
        _screens = new();
        StringTable.AddTable(LangId.en_US)["Common_DivisionReward_FinishRewardCnt"] = "{0:n0}";
        GearItemTable.Items[11] = new() { itemID = 11, iconName = "gjab", rarity = 4 };
        CostumeItemTable.Items[12] = new() { itemID = 12, iconName = "Icon_Shorts", rarity = 1 };
        ConsumeItemTable.Items[13] = new() { itemID = 13, iconName = "stamina" };
        GameItemTable.Instance.Build(new());
        RewardTable.Items[7] = [new("I", 13, 1), new("G", 0, 10), new("I", 13, 2)];
        _icon = AssetLoader.Load<SceneObject>("Prefabs/UI/UIItems/CommonRewardIcon")!.Copy(_screens.root).Get<UICommonRewardIcon>()!;
        _screens.Step();
    }

    [TearDown]
    public void Close()
    {
        GearItemTable.Instance.Release();
        CostumeItemTable.Instance.Release();
        ConsumeItemTable.Instance.Release();
        RewardTable.Instance.Release();
        GameItemTable.Instance.Release();
        _screens.Dispose();
    }

    /// <summary>Which number shows; none for the empty text.</summary>
    string Count => _icon.countText!.sceneObject.isShown ? _icon.countText.Text : _icon._materialCountObject!.isShown ? _icon.materialUI!.MaterialItemCount!.Text : "";

    [TestCase("G", 0, 0, 1, "")]
    [TestCase("G", 0, 1500, 1, "1,500")]
    [TestCase("A", 0, 20, 1, "20")]
    [TestCase("E", 5, 1, 3, "3", Description = "boxes are counted by the caller")]
    [TestCase("W", 5, 2, 5, "5")]
    [TestCase("W", 5, 7, 1, "7")]
    [TestCase("I", 13, 4, 1, "4")]
    [TestCase("I", 99, 4, 1, "", Description = "an unknown item")]
    [TestCase("I", 11, 1, 1, "")]
    [TestCase("I", 11, 1, 3, "3")]
    public void OnlyWhatCanBeCountedHasANumber(string type, int id, int value, int boxCount, string shown)
    {
        _icon.Set(new RewardItem(type, id, value), true, true, boxCount);
        Assert.That(Count, Is.EqualTo(shown));
    }

    /// <summary>An icon is used again and again: nothing of what it showed before may stay.</summary>
    [Test]
    public void EachRewardLightsItsOwnView()
    {
        for (var turn = 0; turn < 2; turn++)
        {
            _icon.Set(new RewardItem("I", 11, 1), true, true, 1);
            Assert.That((_icon.gearUI!.sceneObject.isShown, _icon.costumeUI!.sceneObject.isShown, _icon.gearUI._backgroundSprite!.spriteName), Is.EqualTo((true, false, "grade4")));
            _icon.Set(new RewardItem("I", 12, 1), true, true, 1);
            Assert.That((_icon.gearUI.sceneObject.isShown, _icon.costumeUI.sceneObject.isShown), Is.EqualTo((false, true)));
            _icon.Set(new RewardItem("G", 0, 5), true, true, 1);
            Assert.That((_icon._gearObject!.active, _icon._commonObject!.active), Is.EqualTo((false, true)));
        }
    }

    [Test]
    public void APackageCountsWhatIsLikeItsFirstEntry()
    {
        RewardTable.Items[7][0].TYPE = "E";
        _icon.SetPackage(7);
        Assert.That((_icon.countText!.Text, _icon._moreText!.sceneObject.isShown), Is.EqualTo(("3", true)), "and something else");
        _icon.Set(new RewardItem("G", 0, 10), true, true, 1);
        Assert.That(_icon._moreText.sceneObject.isShown, Is.False);
    }

    [Test]
    public void ADoubledPieceTellsWhatCameInItsPlace()
    {
        _icon.Set(new GameItemReward("I", 12, 1) { OriginalItemValue = 30 }, true, true, 1);
        Assert.That(_icon.duplicateOverlay!.sceneObject.isShown, Is.True);
        _icon.Set(new GameItemReward("I", 12, 1), true, true, 1);
        Assert.That(_icon.duplicateOverlay.sceneObject.isShown, Is.False);
    }
}
