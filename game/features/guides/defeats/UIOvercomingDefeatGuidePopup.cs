namespace Game.Features.Guides.Defeats;

/// <summary>The coach after a defeat: a few cards with what the player could do at once, each of which leads there.</summary>
public sealed class UIOvercomingDefeatGuidePopup : UIPopupActivity
{
    public const string NAME = "DefeatOvercomeGuidePopup";

    public static readonly IntentKey<List<DefeatOvercomeGuideData>> Guides = new();
    public static readonly IntentKey<Action> Next = new();

    List<DefeatOvercomeGuideData> _guides = [];
    DefeatOvercomeGuideData? _selectedGuide;
    Action? _onClickNext;

    public UIOvercomingDefeatGuideElement[] _guideElements = [];

    public override void OnCreate(Intent it)
    {
        (_guides, _onClickNext, _selectedGuide) = (it.Get(Guides) ?? [], it.Get(Next), null);
        for (var i = 0; i < _guideElements.Length; i++)
            _guideElements[i].Init(_guides.ElementAtOrDefault(i), OnSelectGuide);
    }

    public override void OnClose()
    {
        if (_guides.Count > 0)
            OvercomingDefeatManager.DoGuideAction(_guides, _selectedGuide);
        if (_selectedGuide == null)
            _onClickNext?.Invoke();
    }

    public void OnClickNext() => OnCancel();

    void OnSelectGuide(DefeatOvercomeGuideData guide)
    {
        _selectedGuide = guide;
        OnCancel();
    }
}

/// <summary>One of the cards.</summary>
public sealed class UIOvercomingDefeatGuideElement : SceneComponent
{
    DefeatOvercomeGuideData? _guide;
    Action<DefeatOvercomeGuideData>? _onSelected;

    public UISprite _sprite = null!;
    public UILabel _labelTitle = null!, _labelSub1 = null!;

    public void Init(DefeatOvercomeGuideData? guide, Action<DefeatOvercomeGuideData> onSelected)
    {
        (_guide, _onSelected, sceneObject.active) = (guide, onSelected, guide != null);
        if (guide == null)
            return;

        _sprite.SetSprite(guide.GuideImg1);
        _labelTitle.SetTextWithId(guide.MainGuideString1);
        _labelSub1.SetTextWithId(guide.SubGuideString1);
    }

    public void OnClickGuide()
    {
        if (_guide != null)
            _onSelected?.Invoke(_guide);
    }
}
