namespace Game.Features.Story.Map;

/// <summary>The portrait of an opponent who can be chosen. While he is, a mark shows, and he steps forward.</summary>
public sealed class NpcSelectItem : SceneComponent
{
    PositionTween? _tweenPositon;

    public UISprite _npcTexture = null!;
    public SceneObject _select = null!;

    [Runtime] public bool isSelected { get; private set; }

    public void Init(AIPlayerData npc)
    {
        _npcTexture.SetPortrait(npc);
        _tweenPositon = sceneObject.GetBelow<PositionTween>();
        UIRefresh();
    }

    public void OnSelectAnimation()
    {
        if (isSelected)
            return;
        isSelected = true;
        UIRefresh();
        TweenEnable(true);
    }

    public void OnDeselectAnimation()
    {
        if (!isSelected)
            return;
        isSelected = false;
        UIRefresh();
        TweenEnable(false);
    }

    void UIRefresh() => _select.active = isSelected;

    void TweenEnable(bool enable)
    {
        _tweenPositon?.ResetToBeginning();
        if (enable)
            _tweenPositon?.Play();
        else
            _tweenPositon?.Pause();
    }
}
