using Vantor.Game.Building;
using Vantor.Game.Map;
using Vantor.Sys.Building.Data;

namespace Vantor.UI.Guide;

/// <content>Steps in which the player moves a building to a certain cell of the island. A finger shows the way, and no other building can be moved.</content>
public sealed partial class GuidePanel
{
    /// <summary>Screen position to which the finger shows the way; null before the way is shown.</summary>
    private Vector3? BuildingDragScreenPos;

    /// <summary>Whether the player has to move a building in this step. HomeBulidArrow is then the negated kind of the building.</summary>
    private static bool MovesBuilding(GuideStepInfo step) => step.HomeBulidArrow < 0;

    private BuildingData? FindBuildingToMove(GuideStepInfo step) => FindBuilding(-step.HomeBulidArrow);

    /// <summary>Lifts the building and moves the camera to it. Then <see cref="CheckMovePos"/> shows the way.</summary>
    private void BeginBuildingMove(GuideStepInfo step)
    {
        MapData.GetInstance().SetDownUI(true); // touches on this panel now also reach the island behind it
        BuildingDragScreenPos = null;
        if (FindBuildingToMove(step) is { } building)
        {
            SelfSceneController.GetInstance().SetGuideMoveBuilding(building.IndexId, new Vector2(step.MoveX, step.MoveY));
            // LockAtPos is the point at which the camera looks, relative to the building.
            SelfSceneController.GetInstance().LookAtBuilding(building.IndexId, LockAtPos, buildingUp: true, showBuildingList: false);
        }
    }

    /// <summary>Shows the way from the building to its goal. Called when the camera has moved.</summary>
    private void CheckMovePos()
    {
        if (_CurStep is { } step && MovesBuilding(step) && FindBuildingToMove(step) is { } building)
        {
            var home = SelfSceneController.GetInstance();
            var screenPosition = Camera.Main!.WorldToScreenPoint(home.GetBuildingPosi(building.BuildingId, new Vector2(step.MoveX, step.MoveY)));
            if (screenPosition == BuildingDragScreenPos)
            {
                return; // the finger already shows the way there
            }
            BuildingDragScreenPos = screenPosition;
            Log.Info($"screenPos:{screenPosition}");
            var goal = UIMgr.instance.GetUIPositionByScreenPos(new Vector2(screenPosition.X, screenPosition.Y));
            Log.Info($"MovePoint:{goal}");
            ShowWay(home.GetVerticesUI(building.IndexId), goal, _worldTargetSize);
            Controls.Get("Image_Carried").SetActive(false); // the picture of a hero, which other steps show at the finger
        }
    }

    /// <summary>Ends the step when the building stands at its goal.</summary>
    private void OnSMT_BuildingMoveOver()
    {
        if (_CurStep is { } step && MovesBuilding(step))
        {
            MapData.GetInstance().SetDownUI(false);
            EndStep();
        }
    }

    /// <summary>Lets the player move all buildings again, if the guide ends before the building was moved.</summary>
    private static void EndBuildingMove()
    {
        if (BuildingMove.GetInstance().GetGuideBool())
        {
            BuildingMove.GetInstance().CloseGuideMoveBuilding();
            MapData.GetInstance().SetDownUI(false);
        }
    }
}
