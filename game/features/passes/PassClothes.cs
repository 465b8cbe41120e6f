namespace Game.Features.Passes;

/// <summary>What a pass has to wear, on the player's own boxer.</summary>
static class PassClothes
{
    public static void Wear(IEnumerable<int> packages)
    {
        AccountDataManager.InitViewCharacter();
        var boxer = AccountDataManager.UserData?.MainCharacterID ?? 0;
        foreach (var reward in packages.SelectMany(package => RewardTable.Instance.GetPackageItem(package) ?? []).Where(reward => reward.TYPE == RewardTypes.REWARD_ITEM))
            if (CostumeItemTable.Instance.Get(reward.ID) is { } costume)
                new CharacterApplyDataBuilder().SetAddOneCostume(costume, boxer).Build(GameManager.player);
    }
}
