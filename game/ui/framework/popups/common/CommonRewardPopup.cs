namespace Game.UI.Framework.Popups.Common;

/// <summary>Shows one thing that the player receives, and says what it is good for.</summary>
public sealed class CommonRewardPopup : UIPopupActivity
{
    public UILabel _title = null!, _name = null!, _desc = null!;
    public UISprite _rewardTexture = null!;

    /// <summary>Shown when the reward lies in the mail.</summary>
    public SceneObject? _toMail;

    /// <summary>For whoever queues it himself.</summary>
    public static PopupInfo CreatePopupInfo(string? popupTitle, string? popupDesc, string? rewardName, CommonReward? reward)
    {
        var it = new Intent();
        foreach (var (key, text) in new[] { ("TITLE", popupTitle), ("DESC", popupDesc), ("NAME", rewardName) })
            if (!string.IsNullOrEmpty(text))
                it[key] = text;
        if (reward != null)
            it["REWARD"] = reward;
        return new("CommonRewardPopup", it);
    }

    public override void OnCreate(Intent it)
    {
        if (it["REWARD"] is not CommonReward reward)
        {
            UIPopupManager.instance.ClosePopup();
            return;
        }

        _title.text = it.GetValue<string>("TITLE");
        _name.text = it.GetValue<string>("NAME");
        _desc.text = it.GetValue<string>("DESC");
        _rewardTexture.spriteName = new RewardItem(reward.rewardType, reward.rewardID, reward.amount).GetIconName();
        _toMail?.active = it.GetValue<bool>("SENDMAIL");
        SetOnOK(it);
        SetOnCancel(it);
    }

    public override void OnClose()
    {
    }

    /// <summary>A reward is taken, never refused.</summary>
    public override void OnCancel()
    {
    }
}
