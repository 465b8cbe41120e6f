namespace Game.Features.Matches.Tag;

/// <summary>What the screens of the laboratory share.</summary>
public static class TagMatchPart
{
    /// <summary>A portrait over the ring: lit while he can stand, dark when he was knocked out. It can slide in.</summary>
    public sealed class TagMatchCharacterActionUI : SceneComponent
    {
        public UISprite icon_on = null!, icon_off = null!;

        public void SetDown(bool down) => (icon_on.sceneObject.active, icon_off.sceneObject.active) = (!down, down);

        public void SetCharacterIcon(int charId)
        {
            icon_on.SetPortrait(charId);
            icon_off.SetPortrait(charId);
        }

        /// <summary>He comes from his side.</summary>
        public void PlayTween()
        {
            sceneObject.active = true;
            Tweens.RestartAll(sceneObject);
        }

        public void RewindTween() => sceneObject.active = false;
    }

    /// <summary>The season that the player has opened, and how he stands in it.</summary>
    public sealed class TagMatchUIInfo
    {
        [Runtime] public LaboratoryInfo? laboratoryInfo { get; set; }
        [Runtime] public TagMatchPlayerInfo? playerInfo { get; set; }

        /// <summary>Runs that still bring a box.</summary>
        public int LeftRewards => Math.Clamp((laboratoryInfo?.play_reward_count ?? 0) - (playerInfo?.reward_count ?? 0), 0, laboratoryInfo?.play_reward_count ?? 0);

        public void Set(LaboratoryInfo lInfo, TagMatchPlayerInfo? pInfo) => (laboratoryInfo, playerInfo) = (lInfo, pInfo);
    }

    /// <summary>What a run was worth, part by part.</summary>
    public sealed class TagMatchBattleResult(JsonData? ack)
    {
        public int attackHitScore { get; } = ack.ToObject<int>("BASIC_ATTACK_HIT_SCORE");
        public int megaHitScore { get; } = ack.ToObject<int>("MEGA_HIT_SCORE");
        public int evasionScore { get; } = ack.ToObject<int>("EVASION_SCORE");

        /// <summary>For those whom he did not have to fight any more.</summary>
        public int quickTimeEventScore { get; } = ack.ToObject<int>("QUICK_TIME_EVENT_SCORE");
        public int gameTimeScore { get; } = ack.ToObject<int>("GAME_TIME_SCORE");
        public int hpScore { get; } = ack.ToObject<int>("HP_SCORE");
        public int totalScore { get; } = ack.ToObject<int>("TOTAL_SCORE");

        /// <summary>0 without a box.</summary>
        public int rewardPackageId { get; } = ack.ToObject<int>("TAG_MATCH_PLAY_PACKAGE_ID");
    }
}
