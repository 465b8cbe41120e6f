using Engine;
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
                while (UIStorytelling.isPlaying && Speakers.Any(speaker => speaker.TurnPage()))
                    _screens.Step();
                SceneObject.FindFirst<UIStorytelling>()!.OnNextStorytelling();
            }
            if (UIStorytelling.isPlaying)
                wrong.Add($"{story} goes on");
        }
        Assert.That(wrong, Is.Empty);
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
