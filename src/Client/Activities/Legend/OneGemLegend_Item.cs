namespace Vantor.UI.Activity;

/// <summary>A card with a race (a people) that the player can visit, or is visiting, in the legends event (<see cref="DiamondLegend"/>).</summary>
public sealed class OneGemLegend_Item : SkinPart
{
    private const int _raceCount = 5; // the shadow race, which is the sixth, can't be visited

    /// <summary>Index of the race, from 0.</summary>
    public int index { get; private set; }

    /// <summary>Raised when the player clicks the card; the argument is the index of the race.</summary>
    public event Action<int>? LegendItemClickEvent;

    /// <param name="raceIndex">Index of the race, from 0. Its id in the tables is one higher.</param>
    public void InitItem(int raceIndex)
    {
        index = raceIndex;
        Owner.Name = $"Realm{raceIndex + 1}";
        for (var race = 0; race < _raceCount; race++)
        {
            Controls.Get($"Image_Card{race + 1}").SetActive(race == raceIndex);
        }
        Controls.Get<Image>("Image_Home").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Activity/DiamondLegend/Sprite/LegendBg", $"LegendBg{raceIndex + 1}.png");
        Controls.Get<Image>("Image_Race").Sprite = UIResourcesMgr.GetInstance().GetHeroRaceIcon(raceIndex + 1);
        Controls.Get<Label>("Text_Name").Text = GetRaceText(raceIndex + 1);
        SetSelected(false);
    }

    public void SetSelected(bool selected) => Controls.Get("Image_Sel").SetActive(selected);

    protected override void Created() => Controls.OnClick("Image_Bg", () => LegendItemClickEvent?.Invoke(index));
}
