namespace Vantor.UI.Arena.Showdown;

/// <summary>The tip with an opponent's heroes, shown at the end of the opponent's row.</summary>
public sealed class ChallengeItem_HeroTip : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.Showdown.Prefab.ChallengeItem_HeroTip_prefab;

    /// <param name="index">Index of the row, from 0.</param>
    /// <param name="heroes">Ids of the heroes.</param>
    public void ShowHeroHeadIcon(int index, IEnumerable<int> heroes)
    {
        const float left = 270;
        const float firstRowTop = 66;
        const float rowHeight = 112;
        ((RectTransform)SkinObject.Transform).AnchoredPosition = new Vector2(left, firstRowTop - (rowHeight * index));
        HeroHeads.Show(Controls.Get("GO_HeroHead"), heroes);
    }
}
