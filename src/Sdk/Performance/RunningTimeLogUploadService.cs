using System.Globalization;

namespace Vantor.SDK;

/// <summary>Sends a packed log file as an incident report.</summary>
internal sealed class RunningTimeLogUploadService
{
    private readonly VantorIncident _incident = new(Summary: "Halyard Log") // the fixed title of these reports
    {
        DeviceId = UDIDManager.GetAlias(),
        DeviceMode = DeviceInfoHelper.GetModel,
        DevicePlatform = 3, // the same on every device
        GameVersion = VantorConfigurationManager.Configuration.Game.AppVersionCode.ToString(CultureInfo.InvariantCulture),
        ExtraFields =
        [
            new Dictionary<string, string>
            {
                ["TimeZoneOffset"] = $"{DeviceInfoHelper.GetTimeZoneOffset}",
                ["Manufacturer"] = DeviceInfoHelper.GetManufacturer,
                ["OsVersion"] = DeviceInfoHelper.GetOsVersion,
                ["CurrentDate"] = $"{DateTimeHelper.GetNowTimeStamp()}",
            },
        ],
    };

    public Task<VantorError> Upload(string vantorId, string file) => ModulesManager.ShareInstance.Get<VantorIncidentCollector>().SaveIncident(_incident with
    {
        GameId = VantorConfigurationManager.Configuration.GameId,
        VantorId = vantorId,
        VCSVersion = VantorConfigurationManager.Configuration.Version.GenerateCodebase(),
        PostFile = file,
    });
}
