namespace Vantor.SDK;

/// <summary>
/// The client for the gateway, the publisher's server in front of its web services. It signs requests, and uses the servers that are known when it
/// is created.
/// </summary>
internal sealed class APIGatewayMultiLinkAPIBaseClient(VantorConfiguration configuration) : MultiLinkAPIBaseClient(
    new APIGatewayDefaultHeadersBuilder(configuration), ServiceURLBuilderManager.SharedInstance.GetServiceUrlBuilder(RuleType.APIGATEWAY, path: ""));
