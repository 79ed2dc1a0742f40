using R3;
using Vantor.Battle;
using Vantor.Game.WorldMap;

namespace Vantor.UI.Battle;

/// <summary>An entry in the list of players who attack together.</summary>
public sealed class MultiBattle_PlayerItem2 : SkinPart
{
    /// <summary>The player whom the entry shows. Despite the name, this can also be the player of this device.</summary>
    private MultiCombatThirdPlayerData thirdPlayerData = null!;

    /// <summary>Raised when the player clicks this entry; the argument is the entry.</summary>
    public event Action<MultiBattle_PlayerItem2>? SelfItemClickEvent;

    public void InitPlayerItem(MultiCombatThirdPlayerData player)
    {
        thirdPlayerData = player;
        Controls.Get<Label>("Text_Name").Text = Label.Escape(player.PNickName);
        Controls.Get<Label>("Text_Name").Color = player.UId == PlayerSys.OwnId ? Color.Parse("#B8F05A") : Color.White;
        Controls.Get<Label>("Text_Combat").Text = player.PCombat.ToString(); // the player's power
        if (player.PFaceName != "")
        {
            Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(player.PFaceName);
        }
        Controls.Get("Image_Captain").SetActive(TeamController.singleton.IsCaptain(player.UId));
        TurnGreyOn<BattleMessageEnum.PlayerDefeated>(static message => message.userID);
        TurnGreyOn<BattleMessageEnum.TeammateExited>(static message => message.userID);
    }

    public MultiCombatThirdPlayerData GetThirdPlayerData() => thirdPlayerData;

    public void ShowSelect() => Controls.Get("GO_Select").SetActive(true);

    public void HideSelect() => Controls.Get("GO_Select").SetActive(false);

    protected override void Created()
    {
        Controls.OnClick("Button_Self", () => SelfItemClickEvent?.Invoke(this));
        HideSelect();
    }

    /// <summary>Turns the entry grey at the first message of this type about its player.</summary>
    private void TurnGreyOn<T>(Func<T, ulong> getUserId) => MessageBroker.Default.Receive<T>().Where(message => getUserId(message) == thirdPlayerData.UId).Take(1)
        .Subscribe(_ => Controls.Get<Image>("Image_Icon").Color = Color.Parse("#606880")).AddTo(this);
}
