using System.Globalization;
using Api = Vantor.SDK.ReportInfoServiceAPIGatewayDecider; // path and error codes of the request

namespace Vantor.SDK;

/// <summary>Sends the player's feedback to the publisher.</summary>
internal sealed class ReportInfoService()
    : SimpleServiceClient(VantorConfigurationManager.Configuration, "1.0", new ReportInfoServiceURLMatcher(ServiceURLMatcherContext.Current).URLWithURI("/score"))
{
    /// <param name="score">From 1 to 5 stars.</param>
    /// <param name="type">The publisher's number for the kind of feedback; "1" for a suggestion.</param>
    /// <param name="content">The player's text, which can't be empty.</param>
    public Task<VantorError> Feedback(int score, string type, string content)
    {
        var account = AccountDefaultCompactProxy.GetVantorId;
        if (account == "" || content == "")
        {
            throw new ArgumentException("Necessary parameters cannot be empty!");
        }
        var fields = new Dictionary<string, string>
        {
            ["game_id"] = VantorConfigurationManager.Configuration.GameId,
            ["vantorid"] = account,
            ["content"] = content,
            ["timestamp"] = DateTimeHelper.GetNowTimeStamp().ToString(CultureInfo.InvariantCulture),
            ["type_id"] = type,
            ["star"] = score.ToString(CultureInfo.InvariantCulture),
        };
        fields["sign"] = new HTTPParamsSignWithMD5Helper().SignByOrderAsc(fields);
        var request = new HTTPRequest(HTTPRequest.Post, Api.FeedbackPath) { Body = new HTTPFormDataRequestBody(fields), Headers = DefaultRequestHeaders.GetHeaders() };
        return Ask(request, Api.FeedbackResultProcessor);
    }
}
