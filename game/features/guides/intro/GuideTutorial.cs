namespace Game.Features.Guides.Intro;

/// <summary>A newcomer's first fights: whoever takes blow after blow, or is full of rage, sees the card of that lesson once more.</summary>
public sealed class GuideTutorial : SceneComponent
{
    const int LastLevel = 5, TooManyBlows = 6, MostCards = 3;
    const float ShowTime = 5;

    readonly InGameEars _ears = new();
    int _blows, _cards;
    SceneObject? _card;

    protected override void Enabled()
    {
        (_blows, _cards) = (0, 0);
        _ears.On<eInGameEvent.OnAttackResult>(e => OnAttackResult(e.Result));
        _ears.On<eInGameEvent.OnEvadeSuccess>(e => _blows = GameManager.IsPlayer(e.Boxer) ? 0 : _blows);
        _ears.On<eInGameEvent.OnRageStart>(e =>
        {
            if (GameManager.IsPlayer(e.Boxer))
                Show("prefabs/ui/uiitems/LessonMegaPunch", "Tutorial_Call_MegaPunch");
        });
    }

    protected override void Disabled()
    {
        _ears.Clear();
        _card.OrNull()?.Destroy();
    }

    void OnAttackResult(AttackResult result)
    {
        if (result.type == AttackResultType.Miss || !GameManager.IsPlayer(result.target))
            return;

        _blows = result.isBlock ? 0 : _blows + 1;
        if (_blows < TooManyBlows)
            return;

        _blows = 0;
        if (_cards % 2 == 0)
            Show("prefabs/ui/uiitems/LessonEvade", "Tutorial_Call_Evade");
        else
            Show("prefabs/ui/uiitems/LessonGuard", "Tutorial_Call_Guard");
    }

    void Show(string card, string text)
    {
        if (GameManager.matchType != MatchType.ARCADE || AccountDataManager.UserData is not { Level: <= LastLevel } || _cards >= MostCards || _card is { isGone: false })
            return;

        _cards++;
        _card = transform.AttatchObject(card);
        _card?.Get<MissionGuideItem>()?.SetText(text);
        StartRoutine(Hide());
    }

    IEnumerator Hide()
    {
        yield return new WaitFor.Seconds(ShowTime);
        _card.OrNull()?.Destroy();
    }
}
