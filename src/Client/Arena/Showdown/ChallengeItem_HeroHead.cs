namespace Vantor.UI.Arena.Showdown;

/// <summary>The small portrait of a hero in a team.</summary>
public sealed class ChallengeItem_HeroHead : Component
{
    public void SetHeadIcon(int heroId) => GetComponent<Image>()!.Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Middle(heroId);
}
