namespace Vantor.UI.Treasure;

/// <summary>A picture of something out at sea that belongs to the skin itself.</summary>
public sealed class SeaPicture : Component
{
    public string Picture = "";

    protected override void Created() => GetComponent<Image>()!.Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/WorldMap/Icon", $"{Picture}.png");
}
