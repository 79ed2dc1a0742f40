namespace Vantor.Game.Map;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial class MapBase
{
    /// <summary>Moves an object to the middle of its visible parts, which stay in their places. Returns the object's new position.</summary>
    public Vector3 GetCenter(Transform tran)
    {
        var renderers = tran.Owner.GetComponentsInChildren<Renderer>();
        if (renderers.Count == 0)
        {
            return tran.Position;
        }
        var bounds = renderers[0].Bounds;
        foreach (var renderer in renderers)
        {
            bounds = bounds.With(renderer.Bounds);
        }
        var offset = tran.InverseTransformPoint(bounds.Center);
        for (var i = 0; i < tran.ChildCount; i++)
        {
            tran.Child(i).LocalPosition -= offset;
        }
        return tran.Position = bounds.Center;
    }

    public void RegisterSysMessageCallback(SysMessageTypes type, MessageCallback callback) =>
        MapSysMessageMgr.GetInstance().RegisterSysMessageCallback(this, type, callback);

    /// <summary>Reports on the bus where a spell is aimed, or that it was cancelled.</summary>
    /// <param name="clike">1 for a cancelled spell, otherwise 0.</param>
    public void Send_magicPosition_Msg(int clike, Vector3 posGrid, bool cancel) =>
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_magicPos, clike, cancel ? false : posGrid);

    /// <summary>Reports on the bus that a building was selected (type 2) or put down (type 4).</summary>
    /// <param name="statue">1 while the building is under construction or being upgraded, otherwise 0.</param>
    public void Send_Building_Msg(int SeverID, int BuildingID, short Level, short posX, short posY, short statue, short type) =>
        _messages.Send_Building_Msg(SeverID, BuildingID, Level, posX, posY, statue, type, Result: true);

    /// <summary>Reports on the bus whether a finger is about to lift a building.</summary>
    /// <param name="Result">True while a finger rests on the building; false once the building is lifted or the finger has gone.</param>
    public void Send_MobileProgress_Msg(bool Result, int SeverID) => _messages.Send_MobileProgress_Msg(Result, SeverID);

    /// <summary>Reports on the bus that the player has begun to move a building.</summary>
    public void Send_StartMoveBuilding_Msg(int SeverID) => _messages.Send_StartMoveBuilding_Msg(SeverID);

    /// <summary>Reports on the bus that the player is no longer placing a new building.</summary>
    public void Send_UnCreateBuilding_Msg() => _messages.Send_UnCreateBuilding_Msg();
}
