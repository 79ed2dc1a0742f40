using ArenaMsg;
using Vantor.UI.Battle;

namespace Vantor.UI.Arena.Showdown;

/// <summary>A row of the showdown's ranking. The first three ranks have a medal instead of a number.</summary>
public sealed class RankingListPanel_RankingItem : SkinPart, ISelectableItem
{
    private const int _medalCount = 3;

    private int index;

    /// <param name="index">Index in the ranking, from 0.</param>
    public void InitItem(int index, RANK_BEAN player)
    {
        this.index = index;
        var tools = UITools.GetInstance();
        Controls.Get<Label>("Text_Name").Text = Opponents.GetName(player.Name, player.UserId);
        Controls.Get<Label>("Text_Point").Text = tools.ShowNumber(player.Point);
        Controls.Get<Label>("Text_Rank").Text = (index + 1).ToString();
        Controls.Get<Label>("Text_Combat").Text = tools.ShowNumber(player.Power);
        Controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(player.FigureID);
        Controls.Get("GO_NormalRank").SetActive(index >= _medalCount);
        Controls.Get("GO_TopThree").SetActive(index < _medalCount);
        if (index < _medalCount)
        {
            Controls.Get<Image>("GO_TopThree").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Arena/Sprite/flag/", $"flag{index}.png");
        }
    }

    public int GetItemId() => index;

    public void SetSelected(bool selected) => Controls.Get("Image_Select").SetActive(selected);
}
