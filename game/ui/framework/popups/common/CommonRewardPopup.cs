namespace Game.UI.Framework.Popups.Common;

/// <summary>Shows one thing that the player receives, and says what it is good for.</summary>
public sealed class CommonRewardPopup : UIPopupActivity
{
    public static readonly IntentKey<CommonReward> REWARD = new();
    public static readonly IntentKey<string> NAME = new();
    public static readonly IntentKey<string> DESC = new();
    public static readonly IntentKey<bool> SENDMAIL = new();

    public UILabel _title = null!, _name = null!, _desc = null!;
    public UISprite _rewardTexture = null!;

    /// <summary>Behind the picture, in the colour of the grade of gear.</summary>
    public UISprite slot = null!;

    /// <summary>Shown when the reward lies in the mail.</summary>
    public SceneObject? _toMail;

    public override void OnCreate(Intent it)
    {
        if (it.Get(REWARD) is not { } reward)
        {
            UIPopupManager.instance.ClosePopup();
            return;
        }

        _title.text = it.Get(TITLE);
        _name.text = it.Get(NAME);
        _desc.text = it.Get(DESC);
        _rewardTexture.spriteName = new RewardItem(reward.rewardType, reward.rewardID, reward.amount).GetIconName();
        slot.spriteName = GameItemTable.Instance.GetGear(reward.rewardID) is { } gear ? $"grade{gear.rarity}" : "iconslot_Else";
        _toMail?.active = it.Get(SENDMAIL);
        SetOnOK(it);
        SetOnCancel(it);
    }

    /// <summary>A reward is taken, never refused.</summary>
    public override void OnCancel()
    {
    }
}
