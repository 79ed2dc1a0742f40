namespace Vantor.SDK;

/// <summary>The lists of servers that the app configuration can contain. The SDK calls such a list a rule.</summary>
internal enum RuleType
{
    /// <summary>The servers of the account services (UMS). Nothing is sent to these servers, because the account services are called through the gateway.</summary>
    UMS,
    /// <summary>The servers of the gateway, the publisher's server in front of its web services.</summary>
    APIGATEWAY,
}
