using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Controller.Sound;
using Vantor.Game.Map;
using Vantor.Game.WorldMap;
using Vantor.Sys.Guide;

namespace Vantor.UI.Battle;

/// <summary>
/// The panel for choosing the side from which to attack. Arrows on the field show the free sides; the panel's own buttons aren't needed yet, and are
/// hidden.
/// </summary>
public sealed partial class SelectAttackDestPanel : NestPanelBase
{
    private Comp_DataMgr comp_Data = null!;

    /// <summary>The side from which the hidden battle button attacks, an <see cref="E_Direction"/>.</summary>
    private int direction = (int)E_Direction.Left;

    /// <summary>Seconds until the tip disappears.</summary>
    private float _DelayHideTip;

    private TimeTextCtrl aTimeTextCtrl = null!;

    public override void Init()
    {
        aTimeTextCtrl = Controls.Get("Txt_Time").AddComponent<TimeTextCtrl>();
        Controls.Get("GO_Time").SetActive(!GuideSys.FirstShow); // FirstShow: the opening story is being shown
        Controls.OnClick("Btn_Battle", BattleStart);
        this.Hear(SysMessageTypes.SMT_Battle_SelectDirection, () => SetBattleBtnState(isReady: true));
    }

    public void SetBattleData(Comp_DataMgr battle) => comp_Data = battle;

    /// <summary>Shows the panel before the player has chosen a side.</summary>
    /// <param name="readyTime">Seconds that are left for the choice.</param>
    public void InitSelectedView(double readyTime)
    {
        const int noFreeSideText = 330047;
        const int chooseSideText = 692005;
        const float tipSeconds = 3;
        SetBattleBtnState(isReady: false);
        Controls.Get<Label>("Text").Text = Text(comp_Data.optionDir == 0 ? noFreeSideText : chooseSideText);
        // "Your captain is waiting for your help." Only in a team's battle against monsters (M_PVE), if the player follows the captain.
        Controls.Get("Text_Captain").SetActive(comp_Data.Kind.Process == E_ProcessType.M_PVE && TeamController.singleton.IsTeamFollowState(PlayerSys.OwnId));
        Controls.Get("GO_Tip").SetActive(!GuideSys.FirstShow);
        _DelayHideTip = tipSeconds;
        aTimeTextCtrl.ShowTime(readyTime, aType: TimeTextType.FullTime_Days, hideHour: true);
    }

    /// <summary>Shows arrows only for the sides from which the player can attack.</summary>
    public static void ShowBtns(bool left, bool up, bool right, bool down)
    {
        (bool IsFree, E_Direction Side)[] sides = [(left, E_Direction.Left), (up, E_Direction.Up), (right, E_Direction.Right), (down, E_Direction.Down)];
        // In spite of its name, the method takes the sides whose arrows stay visible.
        MapFight.GetInstance().DirctionHide([.. sides.Where(static side => side.IsFree).Select(static side => (int)side.Side)]);
    }

    /// <summary>Enables or disables the panel's hidden buttons.</summary>
    private void SetBattleBtnState(bool isReady)
    {
        foreach (var button in (string[])["Btn_Battle", "Btn_Rotate"])
        {
            Controls.Get<Button>(button).Interactable = isReady;
            Controls.Get(button).SetGrey(!isReady);
        }
    }

    /// <summary>Begins the battle. Only for the hidden battle button.</summary>
    public void BattleStart()
    {
        const int startSound = 328;
        SoundController.singleton.PlaySound(startSound, (SceneObject?)null);
        BattleScheduler.singleton.Request_BattleStart(comp_Data.battleID, direction, angle: 0);
    }

    protected override void Frame()
    {
        var areCloudsClosed = CloudPlayer.GetInstance().Status is CloudStatus.In or CloudStatus.InOver;
        if (_DelayHideTip <= 0 || areCloudsClosed)
        {
            return;
        }
        _DelayHideTip -= Time.Delta;
        if (_DelayHideTip <= 0)
        {
            Controls.Get("GO_Tip").SetActive(false);
        }
    }
}
