namespace Game.Features.Leagues.Road;

/// <summary>A spot of the road, and the piece that leads to it.</summary>
public sealed class UIStarPointRoadSpot : SceneComponent
{
    public const float RunSeconds = 1.2f;

    public UILabel leagueUpperLimitPoints = null!;

    /// <summary>How far the player is, and how far he ever was.</summary>
    public UISpotProgressBar current = null!, best = null!;

    /// <summary>Where he stands on this piece, and where he once stood.</summary>
    public SceneObject myStarPointMark = null!, myBestStarPointMark = null!;

    /// <summary>The tier that begins here.</summary>
    public UIStarPointRoadListItem league = null!;

    /// <summary>What lies here, from the road upwards.</summary>
    public UIStarPointRoadListItem[] starPointRoadListItems = [];

    public void Set(StarpointSpotData spot, int before, long seen, Action onGetSpotReward)
    {
        sceneObject.name = $"{spot.SpotStarpoint}";
        leagueUpperLimitPoints.text = $"{spot.SpotStarpoint:N0}";
        var (now, top) = (StarPointRoadManager.CurrentStarPointScore, StarPointRoadManager.MyBestStarPointScore);
        var span = spot.SpotStarpoint - before;
        best.Init(Math.Clamp(top - before, 0, span), span, top >= spot.SpotStarpoint);
        current.Init(Math.Clamp(seen - before, 0, span), span, Math.Min(seen, now) >= spot.SpotStarpoint);
        if (Share(seen) != Share(now))
        {
            // The gauge runs through the pieces one after another.
            var (from, to) = (before + (Share(seen) * span), before + (Share(now) * span));
            var perPoint = RunSeconds / Math.Abs(now - seen);
            current.Play(Share(seen), Share(now), perPoint * Math.Abs(to - from), perPoint * Math.Abs(from - seen), now >= spot.SpotStarpoint, isNextGageFxExisted: to != now);
        }
        Place(myStarPointMark, now);
        Place(myBestStarPointMark, top);
        myBestStarPointMark.active &= top > now;

        // What is new here celebrates when the gauge arrives.
        current.onNotifyStarPointSpotArrived = NotifyItems;

        var table = StarpointRoadTable.Instance;
        league.SetStarPointRoadListItem(table.GetLeagueInfoData(spot.SpotStarpoint), spot);
        var gifts = StarPointRoadManager.instance.GetGifts(spot).OrderBy(gift => table.GetSpotItemOrder(gift.Rewardkind)).ToList();
        for (var i = 0; i < starPointRoadListItems.Length; i++)
        {
            if (i < gifts.Count)
                starPointRoadListItems[i].SetStarPointRoadListItem(gifts[i], spot, onGetSpotReward);
            else
                starPointRoadListItems[i].SetStarPointRoadListItem(i == gifts.Count ? table.GetContentUnlockInfoData(spot.SpotStarpoint) : null, spot);
        }

        if (seen >= spot.SpotStarpoint)
            NotifyItems();

        void NotifyItems()
        {
            league.NotifyStarPointSpotArrivedToListItem();
            foreach (var item in starPointRoadListItems)
                item.NotifyStarPointSpotArrivedToListItem();
        }

        void Place(SceneObject mark, long points)
        {
            mark.active = points >= before && points < spot.SpotStarpoint;
            mark.transform.localPosition = mark.transform.localPosition with { X = current.transform.localPosition.X + (Share(points) - 0.5f) * current.sceneObject.Get<Widget>()!.width };
        }

        float Share(long points) => Math.Clamp((points - before) / (float)span, 0, 1);
    }
}
