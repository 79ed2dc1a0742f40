using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Building;

/// <summary>Tells the screens what the player does with the buildings of a layout. Each record is a new one.</summary>
public sealed class MapLayoutMsg
{
    /// <param name="type">As <see cref="BuildingMsg.Selected"/>: it was chosen. Nobody hears of anything else until the layout is saved.</param>
    public void Send_Building_Msg(int SeverID, int BuildingID, short Level, short posX, short posY, short statue, short type)
    {
        if (type == BuildingMsg.Selected)
        {
            var aSM_AddBuilding = new SM_AddBuilding { SeverID = SeverID, BuildingID = BuildingID, Level = Level, posX = posX, posY = posY, statue = statue };
            Send(SysMessageTypes.SMT_MapLayoutBuilding_Selected, 0, aSM_AddBuilding);
        }
    }

    /// <summary>Nothing is chosen any more.</summary>
    public void Send_UnCheck_Msg(int SeverID) => Send(SysMessageTypes.SMT_MapLayoutBuilding_UnCheck, 0, SeverID);

    /// <param name="Result">A finger rests on the building, and will lift it. False once it has, or is gone.</param>
    public void Send_MobileProgress_Msg(bool Result, int SeverID) => Send(SysMessageTypes.SMT_MapLayoutBuilding_MobileProgress, Result ? 0 : 1, SeverID);

    private static void Send(SysMessageTypes kind, int result, object data) => SysMessageMgr.GetInstance().SendMessage(kind, result, data);
}
