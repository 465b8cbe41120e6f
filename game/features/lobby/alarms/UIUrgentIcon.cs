namespace Game.Features.Lobby.Alarms;

/// <summary>
/// A red mark: something waits, and is lost or blocks something until the player comes. Only a few show at once, in the order in which they
/// came, so that each of them still counts.
/// </summary>
public sealed class UIUrgentIcon : UINotificationIcon
{
    const int AtOnce = 3, ForNewcomers = 1;

    /// <summary>All that want to be seen, whether they are or not.</summary>
    static readonly List<UIUrgentIcon> _waiting = [];

    public override void Show(bool show)
    {
        if (!show)
        {
            Leave();
            base.Show(false);
        }
        else if (!_waiting.Contains(this))
            _waiting.Add(this);
        ShowFirst();
    }

    protected override void Disabled()
    {
        Leave();
        ShowFirst();
        base.Disabled();
    }

    void Leave() => _waiting.RemoveAll(icon => icon.isGone || icon == this);

    static void ShowFirst()
    {
        var room = Newcomer.isHere ? ForNewcomers : AtOnce;
        foreach (var (place, icon) in _waiting.Index())
            icon.Light(place < room);
    }

    void Light(bool isLit) => base.Show(isLit);
}
