namespace Vantor.Data.Game;

public enum GDataType
{
    Building = 0,
    Role = 1,
}
