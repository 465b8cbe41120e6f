using System.Numerics;

namespace ContentBuilder.Tests.Bodies;

/// <summary>The boxers' clips, as they are played.</summary>
public sealed class ClipTests
{
    const float Apart = 16;

    sealed class Boxer
    {
        readonly SceneObject _root = new("Boxer");
        readonly Dictionary<string, Transform> _bones = [];

        public Boxer(bool opponent = false)
        {
            foreach (var bone in Skeleton.Middle.Bones)
            {
                var parent = bone.Parent < 0 ? null : Skeleton.Middle.Bones[bone.Parent];
                var node = _bones[bone.Name] = new SceneObject(bone.Name, parent == null ? _root.transform : _bones[parent.Name]).transform;
                node.localPosition = Handedness.ToEngine(bone.Place - (parent?.Place ?? Vector3.Zero));
            }
            if (opponent)
                (_root.transform.localPosition, _root.transform.localAngles) = (new(0, 0, Apart), new(0, 180, 0));
        }

        public Boxer At(string clip, float time)
        {
            AssetLoader.Load<Clip>($"animation/boxer/{clip}")!.Sample(_root, time);
            return this;
        }

        public Vector3 this[string bone] => _bones[bone].position;

        /// <summary>The front of the glove: hands look away from the body's middle in the T-pose.</summary>
        public Vector3 Knuckles(string hand) => _bones[hand].ToWorld(new(hand.EndsWith('L') ? -Skeleton.Hand : Skeleton.Hand, 0, 0));

        /// <summary>How far the ball of the glove reaches into skull or jaw.</summary>
        public float DepthInFace(string hand)
        {
            var glove = _bones[hand].ToWorld(new((hand.EndsWith('L') ? -1 : 1) * 0.85f, -0.1f, 0));
            var (skull, jaw) = (_bones["Head"].ToWorld(new(0, 1.3f, 0)), _bones["Head"].ToWorld(new(0, 0.4f, 0.35f)));
            return MathF.Max(0.95f + 0.75f - Vector3.Distance(glove, skull), 0.65f + 0.75f - Vector3.Distance(glove, jaw));
        }

        public Vector3 Face => _bones["Head"].ToWorld(new(0, 0.9f, 0.9f));
    }

    [TestCase("Jab_L", 0.2f, "Hand_L")]
    [TestCase("Jab_R", 0.2f, "Hand_R")]
    [TestCase("Hook_L", 0.5f, "Hand_L")]
    [TestCase("Hook_R", 0.5f, "Hand_R")]
    [TestCase("Uppercut_L", 0.7f, "Hand_L")]
    [TestCase("Uppercut_R", 0.7f, "Hand_R")]
    public void BlowsReachTheOthersFace(string clip, float lands, string hand)
    {
        using var loop = new GameLoop(new() { contentFolder = OwnContent.Folder });
        var face = new Boxer(opponent: true).At("Idle", 0).Face;
        var boxer = new Boxer();

        Assert.That(Vector3.Distance(boxer.At(clip, lands).Knuckles(hand), face), Is.LessThan(1.9f), "misses");
        Assert.That(Vector3.Distance(boxer.At(clip, lands - 0.12f).Knuckles(hand), face), Is.GreaterThan(3), "was there before");
    }

    [Test]
    public void GlovesStayOutOfTheOwnFace()
    {
        using var loop = new GameLoop(new() { contentFolder = OwnContent.Folder });
        var boxer = new Boxer();
        var faults = new List<string>();
        foreach (var clip in AssetLoader.LoadAll<Clip>("animation/boxer"))
        {
            var (worst, at) = (0f, "");
            for (var time = 0f; time <= clip.length; time += 0.02f)
                foreach (var hand in new[] { "Hand_L", "Hand_R" })
                    if (boxer.At(clip.name, time).DepthInFace(hand) is var depth && depth > worst)
                        (worst, at) = (depth, $"{hand} in {clip.name} at {time:0.00}");
            if (worst > 0.35f)
                faults.Add($"{at}: {worst:0.00}");
        }
        Assert.That(faults, Is.Empty);
    }

    [Test]
    public void FeetStandStillInTheGuard()
    {
        using var loop = new GameLoop(new() { contentFolder = OwnContent.Folder });
        var boxer = new Boxer().At("Idle", 0);
        var (left, right) = (boxer["Toe_L"], boxer["Toe_R"]);
        for (var time = 0f; time < 1.4f; time += 0.013f)
        {
            boxer.At("Idle", time);
            Assert.That((Vector3.Distance(boxer["Toe_L"], left), Vector3.Distance(boxer["Toe_R"], right)), Is.LessThan((0.03f, 0.03f)), $"at {time}");
        }
    }

    [Test]
    public void NobodySinksIntoTheCanvas()
    {
        using var loop = new GameLoop(new() { contentFolder = OwnContent.Folder });
        var boxer = new Boxer();
        foreach (var clip in AssetLoader.LoadAll<Clip>("animation/boxer"))
            for (var time = 0f; time <= clip.length; time += 0.02f)
            {
                boxer.At(clip.name, time);
                foreach (var (bone, least) in new[] { ("Toe_L", 0.15f), ("Toe_R", 0.15f), ("Foot_L", 0.3f), ("Foot_R", 0.3f), ("Hand_L", 0.35f), ("Hand_R", 0.35f), ("Hips", 1f), ("Head", 0.5f) })
                    Assert.That(boxer[bone].Y, Is.GreaterThan(least), $"{bone} in {clip.name} at {time}");
            }
    }
}
