namespace Vantor.UI.Arena.Showdown;

/// <summary>A hero's portrait in the showdown's list of opponents, where a row of portraits shows the player's or an opponent's team.</summary>
public sealed class ChallengeItem_HeroHead : Component
{
    public void SetHeadIcon(int heroId) => GetComponent<Image>()!.Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Middle(heroId);
}
