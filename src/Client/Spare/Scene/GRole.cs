namespace Vantor.Data.Game;

public sealed class GRole : GData
{
    public int RoleID;
}
