namespace Vantor.SDK;

/// <summary>
/// The client for the gateway, the publisher's server in front of its web services. Signs all requests. The list of gateway servers is
/// fixed when the client is created.
/// </summary>
internal sealed class APIGatewayMultiLinkAPIBaseClient(VantorConfiguration configuration) : MultiLinkAPIBaseClient(
    new APIGatewayDefaultHeadersBuilder(configuration), ServiceURLBuilderManager.SharedInstance.GetServiceUrlBuilder(RuleType.APIGATEWAY, path: ""));
