using System.Collections.Concurrent;

namespace Server;

/// <summary>
/// Bouts of the player's boxer that nobody fights with his own hands. They are really fought, one after another, while requests go on.
/// </summary>
/// <param name="fight">Takes a <see cref="RingOrder"/> as text and answers a <see cref="RingResult"/>; none where nobody can fight.</param>
public sealed class Ring(Func<string, Task<string>>? fight = null)
{
    /// <summary>Nobody waits longer for a bout.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(3);

    readonly ConcurrentDictionary<string, RingResult?> _done = [];
    readonly HashSet<string> _asked = [];
    Task _last = Task.CompletedTask;

    public bool IsOpen => fight != null;

    /// <summary>Puts a bout in the queue. Asking again changes nothing.</summary>
    /// <param name="order">None when somebody is missing.</param>
    public void Ask(string name, Func<RingOrder?> order)
    {
        if (fight == null || !_asked.Add(name))
            return;
        if (order() is { } bout)
            _last = Fight(_last, name, JsonMapper.ToJson(bout));
        else
            _done[name] = null;
    }

    public bool IsDone(string name) => _done.ContainsKey(name);

    /// <summary>None when the bout could not be fought.</summary>
    public RingResult? Take(string name) => _done.TryRemove(name, out var result) ? result : null;

    async Task Fight(Task before, string name, string order)
    {
        await before.ConfigureAwait(false);
        try
        {
            _done[name] = JsonMapper.ToObject<RingResult>(await fight!(order).WaitAsync(Patience).ConfigureAwait(false));
        }
        catch (Exception fault)
        {
            Console.Error.WriteLine($"The bout {name} was not fought: {fault}");
            _done[name] = null;
        }
    }
}
