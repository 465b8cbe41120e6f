namespace Game.Features.Matches.Eventleague;

/// <summary>A difficulty, and how far the player is in it.</summary>
public sealed class UIEventDifficultySelectItem : SceneComponent
{
    UIEventDifficultySelectPanel? _panel;
    byte _difficulty;

    public UILabel _difficultyName = null!, done = null!;
    public UISprite _difficultyIcon = null!;
    public SceneObject chosen = null!;

    internal void Init(UIEventDifficultySelectPanel panel, EventLeagueDifficultyInfo? difficulty)
    {
        sceneObject.active = difficulty != null;
        if (difficulty == null)
            return;

        (_panel, _difficulty) = (panel, difficulty.EventDifficulty);
        _difficultyName.SetTextWithId(difficulty.DifficultyName);
        _difficultyIcon.SetSprite(difficulty.EventImageUrl);
        done.text = $"{EventLeagueManager.instance.EventProgress.Count(beaten => beaten.EventDifficulty == _difficulty)}/{difficulty.EventLeagueNpc.Count}";
        chosen.active = EventLeagueManager.instance._selectedDiffculty == difficulty;
    }

    public void OnClick() => _panel?.Choose(_difficulty);
}
