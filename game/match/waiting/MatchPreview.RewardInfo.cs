namespace Game.Match.Waiting;

public abstract partial class MatchPreview
{
    /// <summary>What a win brings, counted up before the player's eyes: star points and, in the league, gold and a box.</summary>
    public sealed class RewardInfo : SceneComponent
    {
        /// <summary>Seconds that a count takes.</summary>
        public const float CountSeconds = 0.8f;

        public UIScoringNaturalNumber scoringRank = null!;
        public UIScoringNaturalNumber? scoringGold;
        public UILabel? scoringBox;
        public SceneObject? rankObj, goldObj, boxObj;

        /// <param name="rankTextId">Key of a text with a place for the star points.</param>
        public void SetRankTextId(string rankTextId) => scoringRank.stringId = rankTextId;

        public void SetVisible(bool rank, bool gold, bool box)
        {
            rankObj?.active = rank;
            goldObj?.active = gold;
            boxObj?.active = box;
        }

        /// <param name="box">How many, or why there is none.</param>
        public void Set(long rank, long gold = 0, string box = "")
        {
            Count(scoringRank, rank);
            Count(scoringGold, gold);
            scoringBox?.text = box;
        }

        static void Count(UIScoringNaturalNumber? number, long value)
        {
            number?.Init(0);
            number?.Play(value, CountSeconds);
        }
    }
}
