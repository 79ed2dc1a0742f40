using Vantor.Battle.Components;
using Vantor.Game.WorldMap;

namespace Vantor.UI.Battle;

/// <summary>Another player on the same side. He turns grey when he has lost or left.</summary>
public sealed class MultiBattle_PlayerItem2 : SkinPart
{
    public event Action<MultiBattle_PlayerItem2>? SelfItemClickEvent;

    public RoleData Player { get; private set; } = null!;

    public void InitPlayerItem(RoleData player)
    {
        Player = player;
        Controls.OnClick("Button_Self", () => SelfItemClickEvent?.Invoke(this));
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(player.faceName);
        Controls.Get<Label>("Text_Combat").Text = player.power.ToString();
        var name = Controls.Get<Label>("Text_Name");
        name.Text = Label.Escape(player.nickName);
        name.Color = player.userID == PlayerSys.GetInstance().GetUserId() ? Color.Parse("#B8F05A") : Color.White;
        Controls.Get("Image_Captain").SetActive(TeamController.singleton.IsCaptain(player.userID));
        SetSelected(false);
    }

    public void SetSelected(bool isSelected) => Controls.Get("GO_Select").SetActive(isSelected);

    public void ShowGone() => Controls.Get<Image>("Image_Icon").Color = Color.Parse("#606880");
}
