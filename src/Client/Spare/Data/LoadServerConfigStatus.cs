namespace Vantor.Data.Config;

/// <summary>How far <see cref="ServerConfigMgr"/> has loaded the server configuration.</summary>
public enum LoadServerConfigStatus
{
    None = 0,
    Updating = 1,
    Success = 2,
    Failed = 3,
}
