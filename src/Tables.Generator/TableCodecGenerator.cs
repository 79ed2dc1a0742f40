using Microsoft.CodeAnalysis;

namespace Vantor.Tables.Generator;

/// <summary>Writes a reader and a writer of <c>SerializeClass</c> for every record marked as a table, one file a table.</summary>
[Generator]
public sealed class TableCodecGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var tables = context.SyntaxProvider.ForAttributeWithMetadataName(
            "Vantor.Data.Scheme.TableAttribute",
            static (_, _) => true,
            static (table, _) => (table.TargetSymbol.Name, Code: new TableCodec((INamedTypeSymbol)table.TargetSymbol, table.Attributes[0]).Write()));
        context.RegisterSourceOutput(tables, static (output, table) => output.AddSource($"{table.Name}.g.cs", table.Code));
    }
}
