namespace Game.Features.Training.Skills;

/// <summary>The boxer wears no gloves with a mega punch: shows one that he could have, and where it comes from.</summary>
public sealed class UIGloveSkillPurchasePanel : UIGloveSkillPanel
{
    public UILabel _gloveSkillDesc = null!;

    /// <summary>Gloves of the player that have one and lie in his bag.</summary>
    static List<GearItem> Owned => UIGloveShopTap.Gloves(eGloveShopType.MEGA_PUNCH);

    /// <summary>That of the player's best such gloves, else of the first that there are.</summary>
    public static int SkillToShow
    {
        get
        {
            var gloves = Owned.MaxBy(glove => glove.Rarity)?.GearItemData
                ?? GearItemTable.Items.Values.Where(row => row.mainOptionType == MainOptionType.Megapunch && !row.isHide).MinBy(row => row.rarity);
            return gloves == null ? 0 : UIGearOptionContainer.GetGearOptions(gloves).FirstOrDefault()?.paramInt ?? 0;
        }
    }

    public override void OnCreate(Intent it)
    {
        base.OnCreate(it);
        _skillLevel.SetTextWithId("Scene_Skill_OfGloves");
        _gloveSkillDesc.text = StringTable.Instance.Format("Popup_SkillInfo_GlovesSkillConditon_Desc_Learn", StringTable.Instance.GetItem(Skill.Name)) ?? "";
        var first = new MegaPunchSkillItem();
        first.Set(SkillId, level: 1, maxLevel: 1);
        ShowAbilities(first);
    }

    /// <summary>To the player's own gloves, if one pair would do.</summary>
    public void OnPurchaseClick()
    {
        if (Owned.Count > 0)
            UIGloveShopTap.ShowGloveShopPanel(eGloveShopType.MEGA_PUNCH);
        else
            ShowGuide(UISkillInfoPopup.GLOVE_SKILL_PURCHASE);
    }
}
