using Engine;
using Game.App;
using Game.App.Startup;
using Game.Features.Story;
using Game.UI.Framework;
using Rules.Events;

namespace Desktop;

/// <summary>All stories, one after the other. A click goes on.</summary>
public sealed class StoryStage : IStage
{
    public string Name => "story";

    public void Open()
    {
        StageTables.Load();
        ContainerLoader.ReadAll();
        Scenes.Load("main", LoadMode.Add);
        new SceneObject("Teller").Add<Teller>();
    }

    sealed class Teller : SceneComponent
    {
        protected override void Started()
        {
            GameManager.instance.Init();
            UIStorytelling.Play([.. StorytellingTable.Items.Keys]);
        }
    }
}
