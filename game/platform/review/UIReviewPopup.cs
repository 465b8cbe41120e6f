namespace Game.Platform.Review;

/// <summary>Asks what the player thinks of the game. Praise leads to where others read it, blame to the makers.</summary>
public sealed class UIReviewPopup : UIPopupActivity
{
    public UILabel title = null!, message = null!;

    public override void OnCreate(Intent it)
    {
        title.text = it.Get(TITLE);
        message.text = it.Get(CONTENTS);
    }

    /// <summary>Whichever way it went: nobody is asked twice.</summary>
    public override void OnClose() => ReviewController.OnReviewDone();

    public void OnGood()
    {
        QuorinsCS.SendReviewPacket();
        Open(Configuration.Instance.AddressOf(Configuration.Instance.zyvConfig.Substituir(GameCustomTable.Instance.GetAndroidReviewUrl())));
    }

    public void OnBad() => Open(ZyvKitHelper.GetFeedbackUrl(GameService.memberIdx));

    void Open(string address)
    {
        if (address.Length > 0)
            Device.OpenAddress(address);
        OnCancel();
    }
}
