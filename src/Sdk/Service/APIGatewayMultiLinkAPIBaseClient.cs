namespace Vantor.SDK;

/// <summary>For the maker's gateway: signs as it wants, and goes to its servers as they are known now.</summary>
internal sealed class APIGatewayMultiLinkAPIBaseClient(VantorConfiguration configuration) : MultiLinkAPIBaseClient(
    new APIGatewayDefaultHeadersBuilder(configuration), ServiceURLBuilderManager.SharedInstance.GetServiceUrlBuilder(RuleType.APIGATEWAY, ""));
