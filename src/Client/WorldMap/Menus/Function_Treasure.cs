using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.UI.WorldMap;

/// <summary>The menu of a treasure island. In names, "open" means to dig up the treasure.</summary>
public sealed class Function_Treasure : Function_Base
{
    private readonly FunctionBtnStyle _btnOpen;
    private readonly FunctionBtnStyle _btnCancelOpen;

    /// <summary>Whether the player is digging.</summary>
    private bool _isOpening;

    /// <summary>Whether to start digging as soon as the player's island arrives.</summary>
    private bool _isClickOpen;

    public Function_Treasure()
    {
        _btnOpen = new(WorldBtnType.Open, OnBtnOpenClick);
        _btnCancelOpen = new(WorldBtnType.Cancel, OnBtnCancelClick);
    }

    private HUD_3D_Treasure? Countdown => unitLogic?.view is var view && view != null ? view.GetHUD(HUDType.Treasure) as HUD_3D_Treasure : null;

    public override void Init()
    {
        Interrupt();
        _isClickOpen = false;
        showBtns.Add(_btnOpen);
    }

    public override void Update(bool isOutOfScreen)
    {
        if (WorldMapSystem.Instance.GetUnitLogic(unitType, unitId) == null)
        {
            ToDoCloseUI?.Invoke();
        }
    }

    public override void OnMoveArrived(EPathSource source)
    {
        if (source == EPathSource.ToTreasure && _isClickOpen)
        {
            _isClickOpen = false;
            Open();
        }
    }

    /// <summary>Interrupts the digging. The player gets no treasure if the menu closes before the countdown ends.</summary>
    public override void OnClose()
    {
        base.OnClose();
        Interrupt();
    }

    private void OnBtnOpenClick()
    {
        if (_isOpening)
        {
            return;
        }
        if (IsBeside())
        {
            Open();
        }
        else
        {
            _isClickOpen = true;
            WorldUIUtil.singleton.MoveToTargetPos(CellBeside ?? unitLogic!.data.cellPos, EPathSource.ToTreasure);
        }
        showBtns.Remove(_btnOpen);
        showBtns.Add(_btnCancelOpen);
        ToDoRefreshUI?.Invoke();
    }

    private void OnBtnCancelClick()
    {
        _isClickOpen = false;
        ToDoCloseUI?.Invoke();
    }

    /// <summary>Starts to dig, which takes until the countdown ends.</summary>
    private void Open()
    {
        if (Countdown is var countdown && countdown != null)
        {
            _isOpening = true;
            countdown.StartCountDown(Finish);
        }
    }

    /// <summary>Requests the treasure when the countdown has ended.</summary>
    private void Finish()
    {
        _isOpening = false;
        MainMapSys.GetInstance().RequestOpenTreasure(unitId);
        ToDoCloseUI?.Invoke();
    }

    private void Interrupt()
    {
        if (_isOpening && Countdown is var countdown && countdown != null)
        {
            countdown.Interrupt();
        }
        _isOpening = false;
    }
}
