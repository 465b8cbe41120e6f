namespace Game.Features.Lobby.Options;

/// <summary>Says which piece of music plays.</summary>
public sealed class UIMusicInfo : SceneComponent
{
    string? _shown;

    public UILabel labelMusicInfo = null!;

    /// <summary>Seen while there is some, and while there is none.</summary>
    public SceneObject goOnState = null!, goOffState = null!;

    protected override void Enabled() => _shown = null;

    protected override void EachFrame()
    {
        var playing = Sounds.musicEnabled && Core.Options.bgmVolume > 0 ? Sounds.music?.id ?? "" : "";
        if (playing == _shown)
            return;

        _shown = playing;
        (goOnState.active, goOffState.active) = (playing.Length > 0, playing.Length == 0);
        if (playing.Length > 0)
            labelMusicInfo.SetTextWithId($"Audio_{playing}");
    }
}
