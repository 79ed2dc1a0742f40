using System.Globalization;
using System.Text.Json;

namespace Vantor.SDK;

/// <summary>Sends reports of incidents, of players who have agreed to it.</summary>
public sealed class VantorIncidentCollector : AbstractBaseModule
{
    private readonly IncidentService _service = new();

    /// <summary>A file that can't be read is left out, which counts as a failure.</summary>
    public async Task<VantorError> SaveIncident(VantorIncident incident)
    {
        const string hasNotAgreed = "220105";
        return Consent.IsGiven ? await _service.Collect(incident) : new(hasNotAgreed, "10");
    }

    private sealed class IncidentService() : SimpleServiceClient(Configuration, "1.0")
    {
        private const int _desktop = 3;

        public async Task<VantorError> Collect(VantorIncident incident)
        {
            var content = incident.PostFile == "" ? null : await Background.Run(() => Read(incident.PostFile));
            var form = Write(incident);
            var request = new HTTPRequest(HTTPRequest.Post, "/report_center/app_bug_collect/collect")
            {
                Body = content == null ? new HTTPFormDataRequestBody(form) : new HTTPMultipartFormDataRequestBody(form, ("post_file", Path.GetFileName(incident.PostFile), content)),
            };
            var error = await Ask(request, new("220101", "220103", "220104", "220105"));
            return error.IsNone && content == null && incident.PostFile != "" ? new("220103", "10") : error;
        }

        private static Dictionary<string, string> Write(VantorIncident incident)
        {
            var fields = new Dictionary<string, string>
            {
                ["gid"] = Configuration.GameId,
                ["device_id"] = UDIDManager.GetAlias(),
                ["device_mode"] = DeviceInfoHelper.GetModel,
                ["vantorid"] = AccountDefaultCompactProxy.GetVantorId,
                ["device_platform"] = _desktop.ToString(CultureInfo.InvariantCulture),
                ["game_version"] = Configuration.Game.AppVersionCode.ToString(CultureInfo.InvariantCulture),
                ["summary"] = incident.Summary,
                ["svn_version"] = VantorConfigurationManager.Configuration.Version.GenerateCodebase(),
            };
            foreach (var (index, group) in incident.ExtraFields.Index())
            {
                fields[$"param_{index + 1}"] = JsonSerializer.Serialize(group);
            }
            foreach (var empty in fields.Where(static field => field.Value == "").ToArray())
            {
                fields.Remove(empty.Key);
            }
            fields["sign"] = new HTTPParamsSignWithHmacMD5Helper(Configuration.Game.ReportKey).SignByOrderAsc(fields);
            return fields;
        }

        private static byte[]? Read(string file)
        {
            try
            {
                return File.ReadAllBytes(file);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                UniformLogger.Warn(nameof(VantorIncidentCollector), $"{Path.GetFileName(file)}: {error.GetType().Name}");
                return null;
            }
        }
    }
}
