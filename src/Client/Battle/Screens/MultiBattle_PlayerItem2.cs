using R3;
using Vantor.Battle;
using Vantor.Battle.Components;

namespace Vantor.UI.Battle;

/// <summary>Another player on the same side. He turns grey when he has lost or left.</summary>
public sealed class MultiBattle_PlayerItem2 : SkinPart
{
    private readonly List<IDisposable> _subscriptions = [];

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
        SetSelected(false);
        _subscriptions.Add(MessageBroker.Default.Receive<BattleMessageEnum.PlayerDefeated>().Subscribe(message => OnGone(message.userID)));
        _subscriptions.Add(MessageBroker.Default.Receive<BattleMessageEnum.TeammateExited>().Subscribe(message => OnGone(message.userID)));
    }

    public void SetSelected(bool isSelected) => Controls.Get("GO_Select").SetActive(isSelected);

    protected override void Destroyed() => _subscriptions.ForEach(static subscription => subscription.Dispose());

    private void OnGone(ulong userId)
    {
        if (userId == Player.userID)
        {
            Controls.Get<Image>("Image_Icon").Color = Color.Parse("#606880");
        }
    }
}
