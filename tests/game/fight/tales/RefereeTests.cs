using System.Reflection;
using Engine;

namespace Game.Tests.Fight.Tales;

/// <summary>Where the referee stands in the course of a match, and what he does there: the file referee.txt holds it.</summary>
public sealed class RefereeTests
{
    [Test]
    public void HeComesToWhoeverFalls()
    {
        using var ring = new WholeRing([901]);
        var (referee, notes) = (SceneObject.FindFirst<RingReferee>()!, new BoutNotes(ring));
        referee.sceneObject.Add<Window>().referee = referee;
        Note("both begin", 2);
        Note("they fight", 4);
        Fall(ring.Enemy);
        Note("the other has fallen", 0.5f);
        Note("he is counted", 3);
        ring.Until(() => GameManager.rounding);
        Note("he is up again", 0.1f);
        Note("a moment later", 8);
        Fall(ring.Player);
        Note("the player has fallen", 0.5f);
        Note("he is counted", 3);
        ring.Player.ApplyForceDownRecovery(false, false);
        ring.Until(() => GameManager.rounding);
        Note("he is up again", 5);
        GameTime.ContorlRoundTime(GameTime.RoundPlayTime - 0.1f);
        ring.Until(() => GameManager.breakTimeSystem!.Processing);
        Note("both sit in their corners", 2);
        ring.Until(() => GameManager.rounding);
        Note("the second round", 3);
        ring.Fell(ring.Enemy);
        ring.Until(() => GameManager.isOver, 60);
        Note("he stays down", 0.1f);
        for (var second = 1; GameManager.playing && second < 20; second++)
            Note($"{second} seconds later", 1);
        notes.Compare("referee");

        void Fall(Character boxer)
        {
            ring.Rest();
            boxer.curDP = 20;
            boxer.opponent!.Command(CommandID.Hook_L);
            ring.Until(() => boxer.downRecoverySystem!.isRecovering);
            boxer.downRecoverySystem!.recoveryTime = 7;
        }

        void Note(string what, float seconds)
        {
            ring.Run(seconds);
            var place = referee.transform.position;
            var does = referee.sceneObject.Get<ClipPlayer>()!.First(clip => clip.enabled).name;
            notes.Tell(what, [referee.Face == null ? "he isn't there" : $"{does}, {Away(ring.Player)} from the player, {Away(ring.Enemy)} from the other"]);

            int Away(Character boxer) => (int)MathF.Round(Vector3.Distance(place, boxer.transform.position));
        }
    }

    /// <summary>He is there only for somebody who sees him.</summary>
    sealed class Window : SceneComponent
    {
        static readonly PropertyInfo _isHeadless = typeof(GameLoop).GetProperty(nameof(GameLoop.isHeadless))!;
        static readonly MethodInfo _look = typeof(RingReferee).GetMethod("LateFrame", BindingFlags.Instance | BindingFlags.NonPublic)!;

        public RingReferee referee = null!;

        protected override void LateFrame()
        {
            _isHeadless.SetValue(null, false);
            _look.Invoke(referee, null);
            _isHeadless.SetValue(null, true);
        }
    }
}
