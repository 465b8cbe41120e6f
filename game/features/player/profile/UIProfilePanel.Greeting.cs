namespace Game.Features.Player.Profile;

public sealed partial class UIProfilePanel
{
    /// <summary>The server has an answer to give before the player goes on.</summary>
    sealed class Asking : IResponse;

    readonly Asking waitSubmitGreeting = new();

    /// <summary>What the player says to others; typed by himself only.</summary>
    public UIInput inputQuote = null!;
    public UILabel labelQuote = null!;

    /// <summary>Too long a greeting never gets into the field; words that offend lose their letters.</summary>
    public void OnGreetingSubmit()
    {
        var text = inputQuote.value;
        if (!isEditable || text == AccountDataManager.UserData?.Reply)
            return;
        if (text.Contains('[') || text.Contains(']'))
        {
            UIPopupUtil.ShowCommonPopup(
                StringTable.Instance.GetItem("Popup_MessageEditBigBracketsGuide_Title"), StringTable.Instance.GetItem("Popup_MessageEditBigBracketsGuide_Desc"));
            return;
        }

        UIWaitResponse.instance?.Add(waitSubmitGreeting, hideUI: false);
        text = PlayerTexts.Clean(text);
        UserDataService.RequestChangeUserIntro(text, result =>
        {
            UIWaitResponse.instance?.Remove(waitSubmitGreeting);
            if (isGone || profileData == null)
                return;
            if (result.isSuccess)
                profileData.userprofiledata.userMemo = text;
            ShowGreeting();
        });
    }

    void ShowGreeting()
    {
        var greeting = profileData!.userprofiledata.userMemo;
        if (isEditable)
            FilterExtension.Prepare();
        inputQuote.sceneObject.active = isEditable;
        labelQuote.sceneObject.active = !isEditable;
        inputQuote.defaultText = StringTable.Instance.GetItem("Scene_GloProfile_EditMessage");
        inputQuote.value = greeting;
        labelQuote.text = !string.IsNullOrEmpty(greeting) ? greeting
            : StringTable.Instance.GetItem($"Scene_Profile_StatsTap_BotGreeting_OthersBase_{RandomSource.looks.Range(1, 5):000}");
    }

    /// <summary>What was typed and not sent is no greeting.</summary>
    void OnGreetingLeft()
    {
        if (profileData != null)
            ShowGreeting();
    }
}
