namespace Game.Features.Matches.Master;

/// <summary>How much of their health and defence both boxers kept to the end.</summary>
public sealed class UIMasterLeagueHPDP : SceneComponent
{
    /// <summary>A bar with its percentage.</summary>
    public sealed class StatSlider : SceneComponent
    {
        public ProgressBar Slider = null!;
        public UILabel Value = null!;

        /// <summary>Cut, never rounded up: nobody keeps all after a blow.</summary>
        public void Set(int cur, int max)
        {
            var ratio = Math.Min((float)cur / Math.Max(max, 1), 1);
            Slider.value = ratio;
            Value.text = string.Format(CultureInfo.CurrentCulture, "{0:0.##}%", (int)MathF.Floor(ratio * 10000) * 0.01);
        }
    }

    public StatSlider _playerHP = null!, _playerDP = null!, _enemyHP = null!, _enemyDP = null!;

    /// <summary>Defence is never more than health, so both are measured against that.</summary>
    public void Set(Character player, Character enemy)
    {
        _playerHP.Set((int)player.curHP, (int)player.maxHP);
        _playerDP.Set((int)player.curDP, (int)player.maxHP);
        _enemyHP.Set((int)enemy.curHP, (int)enemy.maxHP);
        _enemyDP.Set((int)enemy.curDP, (int)enemy.maxHP);
    }
}
