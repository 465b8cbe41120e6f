namespace Game.Features.Gear.Rack;

/// <summary>What the archive has given since the player last looked, each with the level that brought it.</summary>
public sealed class BioCollectionRewardPopup : UIPopupActivity
{
    public const string NAME = "BioCollectionRewardPopup";

    /// <summary>So many lines fill the list.</summary>
    const int LinesOfList = 5;

    public UIRecyclingScrollView _scrollView = null!;

    public override void OnCreate(Intent it) => ShowNewAbility();

    /// <summary>Now he has seen them.</summary>
    public override void OnClose() => BioGearCollectionManager.instance.AcknowledgeAbilities();

    void ShowNewAbility()
    {
        var news = BioGearCollectionManager.instance.NewActiveAbilList.SelectMany(step => step.Value.Select(ability => (ability, step.Key))).ToList();
        _scrollView.Initialization(news.Count, (entry, index) => entry.GetComponent<BioCollectionRewardListItem>()?.Set(news[index].ability, news[index].Key));
        RePosition(news.Count);
    }

    /// <summary>A few lines stand in the middle.</summary>
    void RePosition(int optionCount)
    {
        var free = Math.Max(0, LinesOfList - optionCount) * _scrollView.cellHeight;
        _scrollView.transform.localPosition -= Vector3.UnitY * free / 2;
    }
}
