using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Building;

/// <summary>Sends bus messages about what the player does with buildings. The messages share one record: receivers must copy it to keep it.</summary>
public partial class BuildingMsg
{
    // Types for Send_Building_Msg.
    public const short Selected = 2;
    public const short Moved = 4;

    /// <summary>The record that the messages share.</summary>
    private SM_AddBuilding aSM_AddBuilding { get; } = new();

    /// <summary>Sends where a new building is being placed, and whether it can stand there.</summary>
    public void Send_CreateMoveBuilding_Msg(int BuildingID, short posX, short posY, bool Result)
    {
        aSM_AddBuilding.BuildingID = BuildingID;
        aSM_AddBuilding.posX = posX;
        aSM_AddBuilding.posY = posY;
        Send(SysMessageTypes.SMT_CreateMoveBuilding, aSM_AddBuilding, Result);
    }

    /// <summary>Sends that the player no longer places a new building.</summary>
    public void Send_UnCreateBuilding_Msg() => Send(SysMessageTypes.SMT_UnCreateBuilding, null);

    /// <summary>Sends that the player has begun to move a building.</summary>
    public void Send_StartMoveBuilding_Msg(int SeverID) => Send(SysMessageTypes.SMT_StartMoveBuilding, SeverID);

    /// <summary>Sends that the player has selected or put down a building.</summary>
    /// <param name="Result">Whether the building stays where the player has put it down. Only used for <see cref="Moved"/>.</param>
    /// <param name="statue">1 while the building is under construction or being upgraded, otherwise 0.</param>
    /// <param name="type"><see cref="Selected"/>, or <see cref="Moved"/> if the building was put down. For other values, no message is sent.</param>
    public void Send_Building_Msg(int SeverID, int BuildingID, short Level, short posX, short posY, short statue, short type, bool Result)
    {
        var building = aSM_AddBuilding;
        building.SeverID = SeverID;
        building.BuildingID = BuildingID;
        building.Level = Level;
        building.posX = posX;
        building.posY = posY;
        building.statue = statue;
        if (type == Moved)
        {
            Send(SysMessageTypes.SMT_MoveBuilding, building, Result);
        }
        else if (type == Selected)
        {
            Send(SysMessageTypes.SMT_Selected, building);
        }
    }

    /// <summary>Sends that a building is no longer selected.</summary>
    public void Send_UnCheck_Msg(int SeverID) => Send(SysMessageTypes.SMT_UnCheck, SeverID);

    /// <summary>Tells the screens whether a finger is about to lift a building.</summary>
    /// <param name="Result">True while a finger rests on the building and will lift it.</param>
    public void Send_MobileProgress_Msg(bool Result, int SeverID) => Send(SysMessageTypes.SMT_MobileProgress, SeverID, Result);

    /// <summary>Sends that the player has moved the building that the tutorial has asked for.</summary>
    public void Send_BuildingMoveOver_Msg(int SeverID) => Send(SysMessageTypes.SMT_BuildingMoveOver, SeverID);

    /// <summary>Sends that the player has tapped an object that isn't a building.</summary>
    public void Send_SpecialCheck_Msg(E_SpecialCheck specialCheck) => Send(SysMessageTypes.SMT_SpecialCheck, (int)specialCheck);

    /// <summary>Shows a text to the player. The argument is the text's id.</summary>
    public void Send_Message(int msg) => Post(SysMessageTypes.SMT_ShowMessage, -1, Text(msg)); // -1: the message carries the text itself, not its id

    /// <summary>Sends a message. Its result is 0 if <paramref name="isSuccess"/> is true, otherwise 1.</summary>
    protected virtual void Send(SysMessageTypes kind, object? data, bool isSuccess = true) =>
        SysMessageMgr.GetInstance().SendMessage(kind, isSuccess ? 0 : 1, data);
}
