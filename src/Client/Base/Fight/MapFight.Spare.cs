using Vantor.Battle;
using Vantor.Battle.Components;

namespace Vantor.Game.Map;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MapFight
{
    /// <summary>The spell that was triggered last.</summary>
    private int _magicAction;

    /// <summary>How often this spell was triggered in a row.</summary>
    private int _magicCount;

    /// <summary>Has no effect: <see cref="MapData"/> ignores the value.</summary>
    public void SetUiStop(bool isStopped) => mapData.SetUiStop(isStopped);

    /// <summary>Lets the camera only move sideways, along an arena.</summary>
    public void SetArena() => ApplyRules(_rules with { isArena = true });

    /// <summary>
    /// Shows or hides the arrows around the target, the models that link touching islands, and buildings from <see cref="addUnit"/>. The islands stay
    /// visible.
    /// </summary>
    public void MapSetShow(bool isShown) => mapData.MapObj[MapData.BuildingsObject]!.SetActive(isShown);

    /// <summary>Shows again what <see cref="MapSetShow"/> has hidden, and destroys the ground, which is created anew when the field next opens.</summary>
    public void ReturnMap()
    {
        MapSetShow(true);
        DestroyNow(SkinObject);
    }

    /// <summary>Counts the triggers of a spell. Cancels a spell that was triggered exactly twice in a row.</summary>
    /// <param name="action">Number of the spell. After this many triggers, the count starts again at one.</param>
    /// <param name="isTriggered">True counts a trigger; false ends the count.</param>
    public void magicTrigger(int action, bool isTriggered)
    {
        const int cancelledResult = 1;
        if (isTriggered)
        {
            var hasTriggersLeft = _magicCount < action;
            _magicCount = action == _magicAction && hasTriggersLeft ? _magicCount + 1 : 1;
            _magicAction = action;
            return;
        }
        var wasTriggeredTwice = _magicCount == 2;
        if (wasTriggeredTwice)
        {
            Send_magicPosition_Msg(clike: cancelledResult, posGrid: default, cancel: true);
        }
        _magicCount = 0;
    }

    /// <summary>Whether the look of a player's ground is known.</summary>
    public bool ContainUserSkinDic(ulong userId) => userSkinDic.ContainsKey(userId);

    /// <summary>Whether a player's island has begun to approach the attacked one.</summary>
    public bool ContainHomeDic(int playerId) => homeDic.Contains(playerId);

    /// <summary>
    /// Moves the camera to the player's or the opponent's core (the "kernel"). Touches can't move the camera until <see cref="lockCamera"/> frees it.
    /// </summary>
    public void MoveKernel(bool isOpponent)
    {
        lockCamera(canMove: false, canZoom: false);
        if (mainCamera.ScreenToGround(Screen.Size / 2) is not { } groundInMiddle || battleData == null)
        {
            return;
        }
        var opponent = battleData.targetUID == battleData.ownerUID ? battleData.initiatorUID : battleData.targetUID;
        var user = isOpponent ? opponent : battleData.ownerUID;
        cameraInit?.Kill();
        foreach (var markId in IslandOf(user).Get<Comp_HomeNode>()?.buildingMarkIDs ?? [])
        {
            var building = Sys_DataMgr.Get_Entity(markId, E_Entity.Build);
            if (building.Get<Comp_Subjection>() is { } subjection && SchemeMgr.singleton.GetBuildingInfoMgr().IsCenterBuilding(subjection.tableID) &&
                building.Get<Comp_ActorNode>()?.actorTrans.uTransform is var node && node != null)
            {
                MoveCamera(Transform.Position + (node.Position with { Y = 0 }) - groundInMiddle, seconds: 1);
                return;
            }
        }
    }

    /// <summary>Places the camera over the field.</summary>
    public void SetCamera(Vector3 position, Vector3 rotation, float fieldOfView)
    {
        Transform.Position = position;
        Transform.EulerAngles = rotation;
        mainCamera.FieldOfView = fieldOfView;
    }

    /// <summary>Whether the current touch may still be a tap on a building.</summary>
    public bool GetIsSelect() => cameraMoveClass.GetIsSelect();

    /// <summary>
    /// Removes a building that <see cref="addUnit"/> has put on the field. Its cells stay occupied. Returns false if the grid has no such building.
    /// </summary>
    public bool DelGridBuilding(int markID)
    {
        if (mapData.GetBuildingList(markID) == null)
        {
            return false;
        }
        mapData.MapObj[MapData.BuildingsObject]!.Transform.Find(markID.ToString()).IfThere(static building => Destroy(building.Owner));
        return true;
    }

    /// <summary>Returns the model of a building, or null.</summary>
    public SceneObject? FindBuilding(SceneObject building) => _buildings.FindBuilding(building);

    /// <summary>Removes a building that <see cref="addUnit"/> has put on the field, given its model.</summary>
    public void delBuilding(SceneObject model) =>
        // The model is the third level below the building's own object.
        Destroy(model.Transform.Parent!.Parent!.Parent!.Owner);

    /// <summary>Sets the direction of the attack, without starting the battle.</summary>
    /// <param name="autoStart">Not used.</param>
    public void SelectDirection(int direction, bool autoStart) => dir = direction;

    /// <summary>Returns the sides from which the target can be attacked: bit n is set for direction n.</summary>
    public int GetOptionDir() => battleData?.optionDir ?? 0;

    /// <summary>Removes the arrows around the target (the "border"), and the models that link touching islands.</summary>
    public void SetBattleBorder()
    {
        DestroyArrows();
        GetOrCreateArrowParent();
    }

    /// <summary>Puts a building of the battle in its place. The ground under it may be loaded later.</summary>
    /// <param name="anchor">The building's first cell.</param>
    /// <param name="emptyPlot">Whether to leave out the ground.</param>
    /// <param name="whenDone">Called when the ground is there. Not called if the player isn't in this battle, or the building is unknown.</param>
    public void OpenGridPlot(ulong userId, SceneObject building, int markID, int tableId, Vector2 anchor, bool emptyPlot, Action<SceneObject> whenDone)
    {
        bossPlot |= tableId == _bossBuilding; // the camera moves differently for this target
        if (PlaceWithoutGround(userId, building, markID, tableId, anchor) is { } info)
        {
            var side = (int)battleData!.GetCampSide(battleData.TryGetRoleData(userId)!);
            _buildings.OpenGridPlot(building, new Vector2(info.Width, info.Height), emptyPlot || HasNoGround(tableId), side, whenDone);
        }
    }

    /// <summary>Moves the camera back to where the whole target is visible. Does nothing in an arena.</summary>
    public void PanelBack()
    {
        if (!isArena)
        {
            MoveCamera(HomeSizeCamera(isSet: false), seconds: 0.4f);
        }
    }
}
