using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Building;

/// <summary>Sends messages about what the player does with the buildings of a layout.</summary>
public sealed class MapLayoutMsg
{
    /// <summary>Tells the screens that the player has selected a building.</summary>
    /// <param name="statue">1 while the building is under construction or being upgraded, otherwise 0.</param>
    /// <param name="type">A message is only sent for <see cref="BuildingMsg.Selected"/>. Other changes become known when the layout is saved.</param>
    public void Send_Building_Msg(int SeverID, int BuildingID, short Level, short posX, short posY, short statue, short type)
    {
        if (type == BuildingMsg.Selected)
        {
            // Despite its name, SM_AddBuilding describes a building in any message.
            var building = new SM_AddBuilding { SeverID = SeverID, BuildingID = BuildingID, Level = Level, posX = posX, posY = posY, statue = statue };
            Send(SysMessageTypes.SMT_MapLayoutBuilding_Selected, 0, building);
        }
    }

    /// <summary>Tells the screens that the building isn't selected any more.</summary>
    public void Send_UnCheck_Msg(int SeverID) => Send(SysMessageTypes.SMT_MapLayoutBuilding_UnCheck, 0, SeverID);

    /// <summary>Tells the screens whether a finger is about to lift a building.</summary>
    /// <param name="Result">True while a finger rests on the building and will lift it.</param>
    public void Send_MobileProgress_Msg(bool Result, int SeverID) => Send(SysMessageTypes.SMT_MapLayoutBuilding_MobileProgress, Result ? 0 : 1, SeverID);

    private static void Send(SysMessageTypes kind, int result, object data) => SysMessageMgr.GetInstance().SendMessage(kind, result, data);
}
