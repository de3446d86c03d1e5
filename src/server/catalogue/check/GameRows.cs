using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;

namespace Glimmerix.Server;

/// <param name="Type">Any list counts as an array.</param>
/// <param name="IsText">Whether it holds the number of a text.</param>
readonly record struct GameColumn(SignatureTypeCode Type, bool IsText);

/// <summary>
/// Knows the columns that the game reads from each table. They come from game.dll in the content folder, which has the names and types of
/// the built game, but no code.
/// </summary>
static class GameRows
{
    /// <summary>The columns of these tables by name. A table that the game doesn't know is left out.</summary>
    public static Dictionary<string, Dictionary<string, GameColumn>> Read(string program, IEnumerable<string> tables)
    {
        using var file = new PEReader(File.OpenRead(program));
        MetadataReader game = file.GetMetadataReader();
        ILookup<string, TypeDefinition> types = game.TypeDefinitions.Select(game.GetTypeDefinition)
            .Where(static type => !type.IsNested).ToLookup(type => game.GetString(type.Name));
        return tables.Where(types.Contains).ToDictionary(
            static table => table,
            table => ColumnsOf(game, types[table].First()).DistinctBy(static column => column.Name).ToDictionary());
    }

    /// <summary>The public fields and the properties with a public setter, as when JSON is read. A class's own come first.</summary>
    static IEnumerable<(string Name, GameColumn Column)> ColumnsOf(MetadataReader game, TypeDefinition row) =>
    [
        .. from field in row.GetFields().Select(game.GetFieldDefinition)
           where (field.Attributes & (FieldAttributes.FieldAccessMask | FieldAttributes.Static)) == FieldAttributes.Public
           select (game.GetString(field.Name), ColumnOf(game, field.Signature, field.GetCustomAttributes())),
        .. from property in row.GetProperties().Select(game.GetPropertyDefinition)
           let setter = property.GetAccessors().Setter
           where !setter.IsNil
               && (game.GetMethodDefinition(setter).Attributes & MethodAttributes.MemberAccessMask) == MethodAttributes.Public
           select (game.GetString(property.Name), ColumnOf(game, property.Signature, property.GetCustomAttributes())),
        .. row.BaseType is { IsNil: false, Kind: HandleKind.TypeDefinition } parent
            ? ColumnsOf(game, game.GetTypeDefinition((TypeDefinitionHandle)parent))
            : [],
    ];

    static GameColumn ColumnOf(MetadataReader game, BlobHandle signature, CustomAttributeHandleCollection marks) =>
        new(TypeIn(game.GetBlobReader(signature)), marks.Any(mark => NameOf(game, mark) == "LocaleCodeAttribute"));

    static SignatureTypeCode TypeIn(BlobReader signature)
    {
        if (signature.ReadSignatureHeader().Kind == SignatureKind.Property)
            signature.ReadCompressedInteger(); // the number of parameters
        SignatureTypeCode type = signature.ReadSignatureTypeCode();
        if (type != SignatureTypeCode.GenericTypeInstance)
            return type;

        // The only generic value type is a nullable value. Any other generic type is a list.
        if (signature.ReadByte() != (byte)SignatureTypeKind.ValueType)
            return SignatureTypeCode.SZArray;
        signature.ReadTypeHandle();
        signature.ReadCompressedInteger(); // the number of types that follow
        return signature.ReadSignatureTypeCode();
    }

    /// <summary>None for an attribute of another library.</summary>
    static string? NameOf(MetadataReader game, CustomAttributeHandle mark) =>
        game.GetCustomAttribute(mark).Constructor is { Kind: HandleKind.MethodDefinition } constructor
            ? game.GetString(game.GetTypeDefinition(game.GetMethodDefinition((MethodDefinitionHandle)constructor).GetDeclaringType()).Name)
            : null;
}
