using Engine;
using Engine.Tests;
using Game.Features.Story;

namespace Game.Tests.UI.Answers.States;

/// <summary>Who stands on both sides of each story.</summary>
public sealed class StoryStateTests : ScreenStates
{
    /// <summary>One boxer serves for all who speak on his side, and comes back in the next story.</summary>
    [Test]
    public void WhoeverHasComeStandsThere()
    {
        var wrong = new List<string>();
        foreach (var (story, nodes) in StorytellingTable.Items)
        {
            var there = new SortedDictionary<bool, string>();
            UIStorytelling.Play(story);
            foreach (var node in nodes)
            {
                foreach (var row in node.storytellingDataList)
                    if (row.TransformType is StorytellingTransformType.LEFTOUT or StorytellingTransformType.RIGHTOUT)
                        there.Remove(row.TransformType == StorytellingTransformType.LEFTOUT);
                    else
                        there[row.TransformType == StorytellingTransformType.LEFT] = NameOf(row);
                _screens.Step(0.3f, frames: 3);
                if (!OnStage().Order().SequenceEqual(there.Values.Order()))
                    wrong.Add($"{story}, {node.nodeIndex}: {string.Join(' ', OnStage())} in place of {string.Join(' ', there.Values)}");
                if (Speakers.Count(speaker => speaker._line.sceneObject.isShown) > 1)
                    wrong.Add($"{story}, {node.nodeIndex}: both speak at once");
                while (UIStorytelling.isPlaying && Speakers.Any(speaker => speaker.TurnPage()))
                    _screens.Step();
                SceneObject.FindFirst<UIStorytelling>()!.OnNextStorytelling();
            }
            if (UIStorytelling.isPlaying)
                wrong.Add($"{story} goes on");
        }
        Assert.That(wrong, Is.Empty);
    }

    /// <summary>The back key ends a story, and not the one that waits behind it.</summary>
    [Test]
    public void EnoughOfAStory()
    {
        var over = new List<int>();
        var stories = StorytellingTable.Items.Keys.Take(2).ToArray();
        foreach (var story in stories)
            UIStorytelling.Play(story, () => over.Add(story));
        foreach (var count in new[] { 1, 2 })
        {
            while (UIStorytelling.IsWaiting)
                _screens.Step(0.1f);
            Assert.That((UIManager.instance.Back(), UIStorytelling.isPlaying), Is.EqualTo((true, count < 2)));
            Assert.That(over, Is.EqualTo(stories.Take(count)));
        }
        Assert.That(SceneObject.FindFirst<UIStorytelling>()!.Back(), Is.False);
    }

    /// <summary>Each of the keys that say yes elsewhere goes on, too.</summary>
    [TestCase(Key.Return, true)]
    [TestCase(Key.PadEnter, true)]
    [TestCase(Key.Space, true)]
    [TestCase(Key.Left, false)]
    public void KeysTurnThePage(Key key, bool goesOn)
    {
        UIStorytelling.Play(StorytellingTable.Items.Keys.First());
        _screens.Step(0.3f, frames: 3);
        var (hand, before) = ((ScriptedInput)Backend.input, Said());
        hand.Press(key);
        _screens.Step();
        hand.Release(key);
        _screens.Step();
        Assert.That(Said() != before, Is.EqualTo(goesOn));

        static string Said() => string.Join('|', Speakers.Select(speaker => speaker._line.text));
    }

    /// <summary>Whoever chooses a hall on the map walks a few steps towards it, and is back where he was when he leaves.</summary>
    [Test]
    public void StepsTowardsAHall()
    {
        var eye = new SceneObject("Eye") { tag = "MainCamera" }.Add<Camera>().transform;
        eye.position = new(1, 50, 2);
        foreach (var (hall, place) in new[] { (1, new Vector3(-100, 7, 0)), (3, default), (5, new(0, 9, 200)) })
            new SceneObject($"HallSpot{hall}").transform.position = place;
        var walk = new SceneObject("Walk").Add<MapWalk>();
        foreach (var (hall, place) in new[] { (1, new Vector3(-7, 50, 2)), (5, new(1, 50, 18)), (3, new(1, 50, 2)) })
        {
            walk.GoTo(hall);
            _screens.Step(0.1f, frames: 60);
            Assert.That((eye.position - place).Length(), Is.LessThan(0.1f), $"hall {hall}: {eye.position}");
        }
        walk.GoTo(1);
        _screens.Step(0.1f, frames: 60);
        walk.sceneObject.active = false;
        Assert.That(eye.position, Is.EqualTo(new Vector3(1, 50, 2)));
    }

    /// <summary>A touch goes on to the next picture of a place; the button and the back key end them all.</summary>
    [TestCase("a touch", 2)]
    [TestCase("the button", 1)]
    [TestCase("the back key", 1)]
    public void PicturesOfAPlace(string way, int seen)
    {
        var pictures = new SceneObject("Pictures").Add<CutSceneManager>();
        pictures._CutSceneDatas = [new() { id = eCutSceneMode.Arcade_Intro_0, cutScenes = [.. new[] { "ArcadeHalls", "ArcadeChampion" }
            .Select(name => AssetLoader.Load<SceneObject>($"prefabs/cutscenes/{name}")!)] }];
        var (count, isOver) = (0, false);
        pictures.Play(eCutSceneMode.Arcade_Intro_0, () => isOver = true);
        for (; !isOver; count++)
        {
            _screens.Step(1);
            var picture = SceneObject.FindAll<CutScenePicture>().MaxBy(one => one.sceneObject.Get<RenderPanel>()!.depth)!;
            if (way == "a touch")
                picture.OnNext();
            else if (way == "the button")
                picture.OnSkip();
            else
                UIManager.instance.Back();
        }
        _screens.Step();
        Assert.That((count, SceneObject.FindAll<CutScenePicture>().Count, CutSceneManager.isFinish(eCutSceneMode.Arcade_Intro_0)), Is.EqualTo((seen, 0, true)));
        pictures.sceneObject.Destroy();
    }

    static IEnumerable<StorySpeaker> Speakers => SceneObject.FindFirst<UIStorytelling>()!.sceneObject.AllBelow<StorySpeaker>();

    static string NameOf(StorytellingData row) => row.NpcType switch
    {
        eNpcType.Arcade => $"{Npc.instance.GetNpcData(row.NpcID)!.MainCharacterID}",
        eNpcType.PublicCharacter => $"{PublicCharacterAIPlayerData.Get(row.NpcID)!.MainCharacterID}",
        _ => StorytellingTable.Instance.GetPrefabName(row.NpcID)!.Split('/')[^1],
    };

    /// <summary>At their places, where the pictures look.</summary>
    static IEnumerable<string> OnStage() => SceneObject.FindAll<Transform>().Where(stand => stand.sceneObject is { name: "Stand", isShown: true } && stand.localPosition.Length() < 0.01f)
        .SelectMany(stand => stand.Where(one => one.sceneObject.active)).Select(one => one.sceneObject.Get<Character>() is { } boxer ? $"{boxer.CharId}" : one.sceneObject.name);
}
