namespace Vantor.Game.Building;

/// <content>Ready for use, called by nothing yet.</content>
public partial class BuildingMsg
{
    public void Send_SelectMove_Msg(int SeverID) => Send(SysMessageTypes.SMT_SelectMove, SeverID);
}
