using Vantor.Controller.Sound;
using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <content>What touches do, frame by frame.</content>
public sealed partial class BuildingMove
{
    private const double _tapSeconds = 0.3;
    private const float _tapReach = 20;
    private const int _badPlaceSound = 327;
    private const int _fixedText = 6065;

    /// <summary>The touch went down beside the building in hand, here.</summary>
    private bool movemap;
    private Vector2 first1;

    /// <summary>When the touch went down on the building touched last.</summary>
    private double time1;
    private int _frame1;
    private bool IsOneSelect;

    /// <summary>The player hasn't been told yet that this building stays where it is.</summary>
    private bool isMsgTxt;

    /// <summary>While a new building is being placed.</summary>
    public void NewBuilding()
    {
        if (Touch.mouseDown())
        {
            IsTouchUI = cameraMoveClass.GetTouchUI();
            if (!IsTouchUI && newGridbuildingCreate != null && Fingertip.FindBuilding(mainCamera) == newGridbuildingCreate)
            {
                Grip(newGridbuildingCreate);
            }
        }
        if (_isGripped && Touch.touchCount() > 0 && !Touch.mouseUp())
        {
            Drag();
        }
        if (_isGripped && (Touch.mouseUp() || Touch.touchCount() == 0))
        {
            LetGo();
            newGridbuildingCreate!.Name = GridName.Of(Record.posX, Record.posY);
            Send_CreateMoveBuilding_Msg(Record.buildingID, Record.posX, Record.posY, !IsRed(newGridbuildingCreate));
        }
    }

    /// <summary>At all other times: moves what is in hand, and puts it down.</summary>
    public void MoveBuilding()
    {
        if (Touch.mouseDown())
        {
            IsTouchUI = cameraMoveClass.GetTouchUI();
            if (!IsTouchUI)
            {
                Begin();
            }
        }
        if (_isGripped && Touch.touchCount() > 0 && !Touch.mouseUp())
        {
            Hold();
        }
        if (Touch.mouseUp() && !IsTouchUI)
        {
            End();
        }
        else if (_isGripped && Touch.touchCount() == 0)
        {
            LetGo();
        }
    }

    /// <summary>Taps: on a building that isn't in hand, and on the ground.</summary>
    public void BuildingUpMove()
    {
        if (Touch.mouseDown() && !IsTouchUI)
        {
            cameraMoveClass.SetIsSelect(true);
            var touched = Fingertip.FindBuilding(mainCamera);
            IsOneSelect = touched != null && !createBuilding && !IsMove;
            if (IsOneSelect)
            {
                if (oldGameobj != touched)
                {
                    UnFightDistancent();
                }
                (oldGameobj, time1, _frame1) = (touched, Time.Now, Time.FrameCount);
            }
        }
        if (!Touch.mouseUp() || IsTouchUI || !cameraMoveClass.GetIsSelect())
        {
            return;
        }
        cameraMoveClass.SetIsSelect(false);
        if (createBuilding)
        {
            Send_UnCreateBuilding_Msg();
            View.ConfirmBuilding(false);
        }
        else if (IsOneSelect && !IsMove && oldGameobj != null && WasShort())
        {
            Tap(oldGameobj);
        }
        else if (!IsOneSelect && !IsMove && oldGameobj != null)
        {
            Forget(Record.SeverID);
        }
        IsOneSelect = false;
    }

    /// <summary>On a machine that is busy for a moment, a tap may last long, but only a few frames.</summary>
    private bool WasShort() => Time.Now - time1 < _tapSeconds || Time.FrameCount - _frame1 <= 3;

    private void Begin()
    {
        var touched = Fingertip.FindBuilding(mainCamera, out var other);
        if (!IsMove)
        {
            if (touched == null && other != null && other.Name == nameof(E_SpecialCheck.TimeLimitShop))
            {
                Send_SpecialCheck_Msg(E_SpecialCheck.TimeLimitShop);
            }
            return;
        }
        if (touched != null && touched == newGridbuildingCreate)
        {
            isMsgTxt = !lianBool && Record.SeverID != 1;
            Grip(touched);
            return;
        }
        (movemap, first1) = (true, Fingertip.Place);
    }

    private void Hold()
    {
        if (lianBool)
        {
            Drag();
            if (guideBool && newGridbuildingCreate != null && oldPos == targetGuidePos && !IsRed(newGridbuildingCreate))
            {
                DownMove(false, true);
            }
        }
        else if (isMsgTxt && Fingertip.FindCell(mainCamera) != oldPos)
        {
            Send_Message(_fixedText);
            isMsgTxt = false;
        }
    }

    private void End()
    {
        var away = Vector2.Abs(Fingertip.Place - first1);
        if (movemap && away.X < _tapReach && away.Y < _tapReach)
        {
            PutDownFor(Fingertip.FindBuilding(mainCamera));
            return;
        }
        if (_isGripped && newGridbuildingCreate != null && IsRed(newGridbuildingCreate))
        {
            SoundController.singleton.PlaySound(_badPlaceSound, null);
        }
        movemap = false;
        if (_isGripped)
        {
            LetGo();
        }
    }

    /// <summary>A tap beside the building in hand: it stays here, and the tapped one is next.</summary>
    private void PutDownFor(SceneObject? next)
    {
        var (id, isFromList, mayShowList) = (Record.SeverID, showBuildingListBool, isShowList);
        DownMove(false, true);
        if (next != null && !isFromList)
        {
            UnFightDistancent();
            Tap(next);
        }
        else
        {
            Forget(id);
        }
        if (isFromList && mayShowList)
        {
            ReopenList();
        }
        IsOneSelect = false;
        cameraMoveClass.SetIsSelect(false);
    }

    /// <summary>Nothing is chosen any more.</summary>
    private void Forget(int severID)
    {
        UnFightDistancent();
        Send_UnCheck_Msg(severID);
        (selectGo, oldGameobj) = (oldGameobj, null);
    }
}
