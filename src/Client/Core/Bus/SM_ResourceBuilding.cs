namespace Vantor.Sys.SysMessage.Msg;

/// <summary>How full the stores of a resource are.</summary>
public class SM_ResourceBuilding
{
    public int ResType;
    public float Status;
}
