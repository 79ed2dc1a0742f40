using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>
/// The client for a service with several servers, which are tried in turn until one answers. Clients that are created later only use this
/// server.
/// </summary>
internal class MultiLinkAPIBaseClient(APIBaseClientHeadersBuilder headersBuilder, ServiceURLBuilder serviceURLBuilder) : APIBaseClient(headersBuilder)
{
    public override async Task<HTTPResponse> Send(HTTPRequest request)
    {
        var prefixes = serviceURLBuilder.GetPrefixes();
        for (var i = 0; ; i++)
        {
            var isLast = i >= prefixes.Count - 1;
            request.Domain = prefixes.ElementAtOrDefault(i) ?? "";
            UniformLogger.Info(nameof(MultiLinkAPIBaseClient), request.Domain);
            try
            {
                var response = await RestAPIClient.Request(request);
                CheckClock(response);
                serviceURLBuilder.SetPickPrefix(request.Domain);
                return response;
            }
            catch (HTTPException error) when (error.IsNeedRetry && !isLast) // the address is missing or not secure, or there is no readable answer
            {
                UniformLogger.Info(nameof(MultiLinkAPIBaseClient), "OnConnectionError: the next server");
            }
            catch (HTTPException error) // goes to the caller, without trying another server
            {
                if (isLast && !error.IsNeedRetry)
                {
                    // All other servers have failed, so clients that are created later only use this one, although it has answered with an error.
                    serviceURLBuilder.SetPickPrefix(request.Domain);
                }
                throw;
            }
        }
    }

    /// <summary>Corrects <see cref="ServerTime"/> if the service has refused the request because of a wrong time in the request.</summary>
    private static void CheckClock(HTTPResponse response)
    {
        const int unauthorised = 401;
        const long wrongTime = 80000001;
        UniformLogger.Info("AbstractAPIBaseClientCallback", $"Code:{response.Code}");
        if (response.Code != unauthorised)
        {
            return;
        }
        try
        {
            if (JsonNode.Parse(response.Body) is not JsonObject refusal || (string?)refusal["type"] != "api_gateway" || (long?)refusal["code"] != wrongTime)
            {
                return;
            }
        }
        catch (Exception)
        {
            return; // refused for another reason
        }
        if (ComponentsManager.ShareInstance.GetServerTime() is not { } time)
        {
            UniformLogger.Warn(nameof(MultiLinkAPIBaseClient), "serverTimeModule is null.");
            return;
        }
        time.SyncServerTime().Forget();
    }
}
