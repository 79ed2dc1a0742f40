namespace Vantor.UI.HeroCard;

/// <summary>The panel that lists all cards of a draw after they have been turned over.</summary>
public sealed class PumpingResultPanel : RewardInfo
{
    private const int _becomeFragmentsText = 20126;

    /// <summary>Size and spacing of the cells: five to a row.</summary>
    private static readonly (Vector2 Cell, Vector2 Spacing) _grid = (new(120, 150), new(44, 16));

    public void ShowPumpingResult(IReadOnlyList<DrawnCard> cards)
    {
        ShowItemList([], Text(SharedTexts.Rewards), cards.Any(static card => GetStatus(card) == PumpingResultItem.Converted) ? Text(_becomeFragmentsText) : "");
        var grid = GO_Rewards.GetComponent<GridLayout>()!;
        (grid.CellSize, grid.Spacing) = _grid;
        for (var i = 0; i < cards.Count; i++)
        {
            ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.HeroCard.Prefab.PumpingResultItem_prefab, GO_Rewards.Transform)!
                .AddComponent<PumpingResultItem>().ShowItem(cards[i], i, GetStatus(cards[i]));
        }
        FitHeight(cards.Count);
    }

    private static int GetStatus(DrawnCard card) => card switch
    {
        { HeroId: < 1 } => PumpingResultItem.NoHero,
        { IsNew: true } => PumpingResultItem.NewHero,
        _ => PumpingResultItem.Converted, // a hero whom the player already has, and who becomes fragments
    };

    /// <summary>Shows the button for another draw of the same size, and returns it.</summary>
    public UpgradeButton OfferMore(int cards)
    {
        const int moreCardsText = 688011;
        Controls.Get("GO_Continue").SetActive(true);
        var button = Controls.Get<UpgradeButton>("Btn_Pumping_Continue");
        button.SetText_Name(Text(moreCardsText, cards.ToString()));
        return button;
    }
}
