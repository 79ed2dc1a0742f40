/*
 * Builds the signed form of an incident report and posts it. Collect first reads the attached
 * file, then has Write turn the incident into form fields, and sends both through Ask, which gets
 * CollectResultProcessor for the error codes. Write has to set the other fields before it signs
 * them, because the signature covers their values.
 */
using System.Globalization;
using System.Text.Json;
using Api = Vantor.SDK.IncidentServiceAPIGatewayDecider; // path and error codes of the request

namespace Vantor.SDK;

/// <summary>Sends incident reports to the publisher, through the gateway that most of its services share.</summary>
internal sealed class IncidentService() : SimpleServiceClient(VantorConfigurationManager.Configuration, apiVersion: "1.0", baseUrl: "")
{
    /// <summary>Sends a report. If its file can't be read, the report is sent without it, and the result is an error.</summary>
    public async Task<VantorError> Collect(VantorIncident incident)
    {
        const string fileNotSentCode = "220103";
        var content = incident.PostFile == "" ? null : await Background.Run(() => ReadFile(incident.PostFile));
        UniformLogger.Info(nameof(IncidentService), $"incident.PostFile:{incident.PostFile}, {content?.Length ?? 0} bytes");
        var form = Write(incident);
        var request = new HTTPRequest(HTTPRequest.Post, Api.CollectPath)
        {
            Body = content == null ? new HTTPFormDataRequestBody(form) : new HTTPMultipartFormDataRequestBody(form, ("post_file", Path.GetFileName(incident.PostFile), content)),
        };
        var error = await Ask(request, Api.CollectResultProcessor);
        // An error from Ask takes precedence over the unread file. A file of zero bytes gives an
        // empty array, not null, so it is sent and doesn't count as unread.
        return error.IsNone && content == null && incident.PostFile != "" ? new(fileNotSentCode, ErrorSituation.RefusedOrOther) : error;
    }

    private static Dictionary<string, string> Write(VantorIncident incident)
    {
        var fields = new Dictionary<string, string>
        {
            ["gid"] = incident.GameId,
            ["device_id"] = incident.DeviceId,
            ["device_mode"] = incident.DeviceMode,
            ["vantorid"] = incident.VantorId,
            ["device_platform"] = incident.DevicePlatform.ToString(CultureInfo.InvariantCulture),
            ["game_version"] = incident.GameVersion,
            ["summary"] = incident.Summary,
            ["svn_version"] = incident.VCSVersion,
        };
        // Numbers follow the position in the list: if only the second of three groups is empty,
        // param_1 and param_3 are sent and param_2 is left out.
        foreach (var (index, group) in incident.ExtraFields.Index())
        {
            fields[$"param_{index + 1}"] = group.Count == 0 ? "" : JsonSerializer.SerializeToNode(group)!.ToSimpleString();
            UniformLogger.Info(nameof(VantorIncident), $"Json:{fields[$"param_{index + 1}"]}");
        }
        // Signs the values without URL-encoding. The filter must match the one in HTTPRequestBody,
        // or the signature would cover fields that the form lacks. The attached file isn't signed.
        var signer = new HTTPParamsSignWithHmacMD5Helper(VantorConfigurationManager.Configuration.Game.ReportKey);
        fields["sign"] = signer.SignByOrderAsc(fields.Where(static field => field.Value != "")); // empty fields aren't sent
        return fields;
    }

    private static byte[]? ReadFile(string file)
    {
        try
        {
            return File.ReadAllBytes(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            UniformLogger.Warn(nameof(IncidentService), $"{Path.GetFileName(file)}: {error.GetType().Name}");
            return null;
        }
    }
}
