namespace Game.UI.Framework.Popups.Common;

/// <summary>What cost the player his match.</summary>
public enum LoseGuideType
{
    Survival, Skill, MegaPunch, Status, Champion, Common, End,
}

/// <summary>The coach tells how to do better next time.</summary>
public sealed class UICommonGuidePopup : UIPopupActivity
{
    /// <summary>What he says about one thing.</summary>
    public sealed class GuidePopupData
    {
        public LoseGuideType type;
        public string messageTitle = "", buttonLabel = "";

        /// <summary>One of the messages; else the opener's own words.</summary>
        public bool randomMsg;
        public string[] messages = [];
    }

    public static readonly IntentKey<LoseGuideType> GUIDE_TYPE = new();
    public static readonly IntentKey<string> GUIDE_MSG = new();

    public const string NAME = "CommonGuidePopup";

    public UILabel _messageLabel = null!, _messageTitle = null!, _buttonLabel = null!;
    public List<GuidePopupData> _guideDatas = [];
    LoseGuideType _curGuideType;

    public override void OnCreate(Intent it)
    {
        _curGuideType = it.Get(GUIDE_TYPE);
        if (_guideDatas.Find(data => data.type == _curGuideType) is not { } advice)
            return;
        _messageTitle.SetTextWithId(advice.messageTitle);
        _buttonLabel.SetTextWithId(advice.buttonLabel);
        _messageLabel.text = advice is { randomMsg: true, messages.Length: > 0 }
            ? StringTable.Instance.GetItem(RandomSource.looks.Pick(advice.messages))
            : it.Get(GUIDE_MSG) ?? "";
    }

    public override void OnClose()
    {
    }

    /// <summary>Where there is something to do about it, the button leads there.</summary>
    public void OnButtonClick()
    {
        OnCancel();
        if (_curGuideType == LoseGuideType.Skill)
            GameManager.Goto(GameSceneType.SkillEnterMode);
    }
}
