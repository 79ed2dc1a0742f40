namespace Vantor.Data.Config;

public enum LoadServerConfigStatus
{
    None = 0,
    Updating = 1,
    Success = 2,
    Failed = 3,
}
