using Game.Features.Gym.Sparring;
using Game.Tests.Net;

namespace Game.Tests.Features;

public sealed class SparringTests : ClientTests
{
    /// <summary>The device remembers both, but another player may have come since, or one of them may be lent no more.</summary>
    [TestCase(2, 3, 2, 3)]
    [TestCase(2, 2, 2, 1)]
    [TestCase(9, 3, 1, 3)]
    [TestCase(3, 9, 3, 1)]
    [TestCase(0, 0, 1, 2)]
    public void ThoseOfTheLastSparringComeAgain(int first, int second, int attacker, int defender)
    {
        AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna" } } });
        AccountDataManager.UserData!.InitPresetCharacterInfoList([.. Enumerable.Range(1, 3).Select(boxer => new PresetChacterInfo { Character_id = boxer, Main = boxer == 1 })]);
        (SPRBuffManager.AttackBuffCharacterID, SPRBuffManager.DefenceBuffCharacterID) = (first, second);
        Assert.That((SPRBuffManager.AttackBuffCharacterID, SPRBuffManager.DefenceBuffCharacterID), Is.EqualTo((attacker, defender)));
    }
}
