/*
 * Plays one bout from the first jab to the victory and notes after each moment what can be heard.
 * The handler on Sounds.onAsked fills two sets: begun, which Listen empties before each moment,
 * and all, which lasts for the whole bout, so that a loop from an earlier moment is still found.
 * The moments build on each other, as the mega punch needs the rage before it, so their order
 * can't be changed freely.
 */
using Engine;
using static Rules.Fight.CommandID;

namespace Game.Tests.Fight.Tales;

/// <summary>What players hear of a match: what begins at each moment, what goes on after it, and how loud the hall is. sounds.txt holds it.</summary>
public sealed class SoundTaleTests
{
    const string Hall = "Crowd";

    /// <summary>Steps and photographers come at any time.</summary>
    static readonly string[] _chance = ["Foot", "CameraFlash"];

    [Test]
    public void EachMomentIsHeard()
    {
        using var ring = new WholeRing([903]);
        var (notes, begun, all) = (new BoutNotes(ring), new SortedSet<string>(StringComparer.Ordinal), new HashSet<PlayingSound>());
        // Loaded at once and not in the background, so no early moment misses a sound that is
        // still to come.
        SoundManager.Init("AudioController_InGame", loadAsync: false);

        // Else each punch would be heard or not by chance.
        Constants.instance._SoundStepChances = [100, 100, 100];
        // Started before the handler is attached, so the crowd isn't told among the sounds that
        // begin with the first moment.
        Sounds.PlayAmbience(Hall, loop: true);
        Sounds.onAsked += (name, sound, begins) =>
        {
            // A request that starts nothing is left out, unless the sound is missing altogether:
            // that is noted by name.
            if ((begins || sound == null) && !_chance.Contains(name))
                begun.Add(sound == null ? $"{name}, which nobody has recorded" : name);
            if (sound != null)
                all.Add(sound);
        };
        foreach (var blow in new[] { Jab_L, Hook_R, Uppercut_L })
        {
            Listen($"{blow} lands", () => Throw(ring.Player, blow));
            Listen($"{blow} meets a guard", () =>
            {
                ring.Enemy.Command(Block);
                ring.Run(0.5f);
                Throw(ring.Player, blow);
            });
            Listen($"{blow} hits the air", () =>
            {
                ring.Player.Command(blow);
                // Stops 0.1 s before the hit: with the hit 0.3 s ahead it runs for 0.2 s, and with
                // 0.05 s ahead it runs for none, as Max keeps the time from going below zero.
                ring.Run(Math.Max(0, ring.Player.hitBeginTime - Clock.time - 0.1f));
                ring.Enemy.Command(blow == Hook_R ? Evade_L : Evade_R);
                ring.Rest();
            });
        }
        Listen("a hook hits him when little is left", () =>
        {
            ring.Player.curDP = 400;
            Throw(ring.Enemy, Hook_L);
        });
        Listen("he gets enough of it back", () =>
        {
            ring.Player.ProcRecovery(0, 1000);
            ring.Run(0.1f);
        });
        Listen("he is dazed", () =>
        {
            ring.Player.Groggy();
            ring.Run(0.5f);
        });
        Listen("his head is clear", () => ring.Until(() => !ring.Player.isGroggy));
        Listen("he holds the other", () =>
        {
            ring.Player.ClinchEnable();
            ring.Press(Key.Up);
            ring.Run(0.5f);
            ring.Rest();
        });
        Listen("he rages", () =>
        {
            ring.Player.AddRageGuage(1);
            ring.Run(0.2f);
        });
        Listen("his mega punch is armour", () =>
        {
            ring.Press(Key.Space);
            ring.Run(0.2f);
            // Waits only for the round to go on and not for the end of the punch, since the next
            // moment needs it still in force.
            ring.Until(() => GameManager.rounding);
        });
        Listen("a hook meets it", () => Throw(ring.Enemy, Hook_L));
        Listen("it is over", () => ring.Until(() => !ring.Player.IsPlayingMegaPunch && !ring.Player.isRage));
        Listen("the round ends", () =>
        {
            ring.Rest();
            ring.Player.curDP = 300;
            Throw(ring.Player, Jab_L);
            // Puts the clock 0.1 s short of the full round, so the break comes almost at once.
            GameTime.ContorlRoundTime(GameTime.RoundPlayTime - 0.1f);
            ring.Until(() => GameManager.breakTimeSystem!.Processing);
        });
        Listen("the next one begins", () => ring.Until(() => GameManager.rounding));
        Listen("he falls", () => ring.Floor(ring.Player));
        Listen("he gets up", () =>
        {
            ring.Player.ApplyForceDownRecovery(false, false);
            ring.Until(() => GameManager.rounding);
            ring.Rest();
        });
        Listen("the other falls", () =>
        {
            ring.Enemy.curDP = 20;
            ring.Player.Command(Hook_L);
            ring.Until(() => ring.Enemy.downRecoverySystem!.isRecovering);
            // Set once his recovery has begun, for the next moment counts on him not getting up:
            // it waits until the match is over.
            ring.Enemy.downRecoverySystem!.recoveryTime = 20;
        });
        Listen("he stays down", () => ring.Until(() => GameManager.isOver));
        Listen("the victory", () => ring.Until(() => !GameManager.playing));
        notes.Compare("sounds");

        void Listen(string what, Action deed)
        {
            // Emptied before the deed, while the loops are read after it: a loop that starts and
            // stops within one moment is told as begun, but not as going on.
            begun.Clear();
            deed();
            notes.Tell(what,
            [
                $"begins: {string.Join(", ", begun)}",
                $"goes on: {string.Join(", ", all.Where(sound => sound.loops && Sounds.IsPlaying(sound.id)).Select(sound => sound.id).Distinct().Order(StringComparer.Ordinal))}",
                $"the hall: {Sounds.ambience?.volume:0.0}, music: {Sounds.music?.id}",
            ]);
        }

        void Throw(Character hitter, CommandID blow)
        {
            hitter.Command(blow);
            ring.Until(() => hitter.curState != BoxerState.Attack);
            hitter.opponent!.LetGoOfGuard();
            ring.Rest();
        }
    }
}
