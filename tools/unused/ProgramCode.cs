/*
 * Reads compiled assemblies and gathers two sides: the members that they define, and the names
 * that their code refers to or holds as text. The constructor sends each type through Read, which
 * lists its members and passes each method body to Follow; Refer turns the tokens found there into
 * Member values. Definitions and references must come to the same type and member name, which is
 * the work of Plain and NameOf, because IsUsed compares nothing else.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using Game.Data;

namespace Unused;

/// <summary>A method, or a property or an event with both its halves.</summary>
readonly record struct Member(string Type, string Name);

/// <summary>What our assemblies define, and what their code refers to.</summary>
sealed class ProgramCode
{
    static readonly string[] _halves = ["get_", "set_", "add_", "remove_"];

    /// <summary>
    /// Holds no signatures, so a use of one overload, or of one half of a property, counts for the
    /// whole name in that type.
    /// </summary>
    readonly HashSet<Member> _referred = [];

    /// <summary>Names in texts: a routine that is called later, a message, a column.</summary>
    readonly HashSet<string> _spoken = [];

    /// <summary>
    /// Takes names without .dll and looks for them beside the running program. All are read before
    /// IsUsed can be asked, as a use may stand in a later assembly than the member.
    /// </summary>
    public ProgramCode(IEnumerable<string> assemblies)
    {
        foreach (var name in assemblies)
        {
            using var file = new PEReader(File.OpenRead(Path.Combine(AppContext.BaseDirectory, $"{name}.dll")));
            var code = file.GetMetadataReader();
            foreach (var type in code.TypeDefinitions.Select(code.GetTypeDefinition))
                Read(file, code, type);
        }
    }

    public List<Member> Members { get; } = [];

    /// <summary>
    /// A text must be the whole name, but it counts for any type: "Open" speaks for each member
    /// called Open, "Open door" for none of them.
    /// </summary>
    public bool IsUsed(Member member) => _referred.Contains(member) || _spoken.Contains(member.Name);

    /// <summary>
    /// Makes "get_Level" and "set_Level" both "Level"; a name without such a beginning stays as it
    /// is.
    /// </summary>
    static string Plain(string accessor) =>
        Array.Find(_halves, half => accessor.StartsWith(half, StringComparison.Ordinal)) is { } half ? accessor[half.Length..] : accessor;

    void Read(PEReader file, MetadataReader code, TypeDefinition type)
    {
        var owner = NameOf(code, type);
        var marked = MarkedIn(code, type).ToHashSet();
        foreach (var method in type.GetMethods().Select(code.GetMethodDefinition))
        {
            var name = Plain(code.GetString(method.Name));
            // Both halves of a property, and overloads, give an equal Member, so it is listed only
            // once.
            if (IsOurs(code, type, method, name) && !marked.Contains(name) && !Members.Contains(new(owner, name)))
                Members.Add(new(owner, name));
            // An address of 0 means no body, as with abstract methods. Bodies of members that
            // aren't listed are followed too, since they also use others.
            if (method.RelativeVirtualAddress != 0)
                Follow(code, file.GetMethodBody(method.RelativeVirtualAddress).GetILBytes()!, new(owner, name));
        }
    }

    /// <summary>
    /// Whether somebody wrote it to be called by name. Whoever overrides or implements something is called through that, and records, rows
    /// and attributes are read by others.
    /// </summary>
    static bool IsOurs(MetadataReader code, TypeDefinition type, MethodDefinition method, string name)
    {
        // C# marks methods that implement an interface as virtual too, so this one flag covers
        // them and overrides. It also leaves out methods that are newly declared virtual.
        var isInherited = method.Attributes.HasFlag(MethodAttributes.Virtual);
        // A "<" stands in names that the compiler makes, a dot in constructors (".ctor") and in
        // explicit implementations of an interface. Operators are called by their sign.
        var isMade = name.Contains('<') || name.Contains('.') || method.Attributes.HasFlag(MethodAttributes.SpecialName) && name.StartsWith("op_", StringComparison.Ordinal);
        // Record classes have "<Clone>$", record structs only "PrintMembers", so both names are
        // needed.
        var isRecord = type.GetMethods().Any(other => code.GetString(code.GetMethodDefinition(other).Name) == "<Clone>$" || code.GetString(code.GetMethodDefinition(other).Name) == "PrintMembers");
        return !isInherited && !isMade && !isRecord && name is not ("Main" or "Invoke" or "BeginInvoke" or "EndInvoke")
            && !code.GetString(type.Name).Contains('<') && !type.Attributes.HasFlag(TypeAttributes.Interface);
    }

    /// <summary>
    /// What files and answers call by its mark: the keys of templates, and what turns a value of an answer into another. A value that is
    /// only kept does nothing by itself, so somebody must write or read it.
    /// </summary>
    static IEnumerable<string> MarkedIn(MetadataReader code, TypeDefinition type)
    {
        foreach (var method in type.GetMethods().Select(code.GetMethodDefinition).Where(method => Has(code, method.GetCustomAttributes(), "NamedAttribute")))
            yield return code.GetString(method.Name);
        foreach (var property in type.GetProperties().Select(code.GetPropertyDefinition).Where(property => Has(code, property.GetCustomAttributes(), "JsonAttrib")))
        {
            // The compiler marks the getter of { get; set; } as its own. Such a property isn't
            // given back and still needs a use; one with a written getter is.
            if (property.GetAccessors().Getter is { IsNil: false } getter && !Has(code, code.GetMethodDefinition(getter).GetCustomAttributes(), "CompilerGeneratedAttribute"))
                yield return code.GetString(property.Name);
        }
    }

    /// <summary>
    /// The constructor is a definition if the attribute lies in the same assembly, else a
    /// reference. The dot makes the whole type name count: "MyJsonAttrib" is no "JsonAttrib".
    /// </summary>
    static bool Has(MetadataReader code, CustomAttributeHandleCollection marks, string name) => marks.Select(mark => code.GetCustomAttribute(mark).Constructor)
        .Any(made => NameOf(code, made.Kind == HandleKind.MethodDefinition
            ? code.GetMethodDefinition((MethodDefinitionHandle)made).GetDeclaringType()
            : code.GetMemberReference((MemberReferenceHandle)made).Parent).EndsWith($".{name}", StringComparison.Ordinal));

    void Follow(MetadataReader code, byte[] body, Member from)
    {
        foreach (var (step, operand) in CompiledCode.StepsOf(body))
        {
            // For a text the operand is a token into the assembly's own strings, so it must be
            // looked up in the same reader.
            if (step.OperandType == OperandType.InlineString)
                _spoken.Add(code.GetUserString((UserStringHandle)MetadataTokens.Handle(operand)));
            else if (step.OperandType is OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineTok)
                Refer(code, MetadataTokens.EntityHandle(operand), from);
        }
    }

    /// <summary>A member that only calls itself has no caller.</summary>
    void Refer(MetadataReader code, EntityHandle handle, Member from)
    {
        // A call such as Ask<int> points to a filled-in form; the method behind it has the name
        // that was listed.
        if (handle.Kind == HandleKind.MethodSpecification)
            handle = code.GetMethodSpecification((MethodSpecificationHandle)handle).Method;

        // Methods of the same assembly mostly come as definitions, those of others or of generic
        // types as member references. Other kinds, such as field definitions, give null, as fields
        // are never listed.
        Member? to = handle.Kind switch
        {
            HandleKind.MethodDefinition when code.GetMethodDefinition((MethodDefinitionHandle)handle) is var method =>
                new(NameOf(code, code.GetTypeDefinition(method.GetDeclaringType())), Plain(code.GetString(method.Name))),
            HandleKind.MemberReference when code.GetMemberReference((MemberReferenceHandle)handle) is var member =>
                new(NameOf(code, member.Parent), Plain(code.GetString(member.Name))),
            _ => null,
        };
        // As Member has no signature, an overload that calls its namesake in the same type counts
        // as calling itself.
        if (to is { } used && used != from)
            _referred.Add(used);
    }

    static string NameOf(MetadataReader code, EntityHandle type) => type.Kind switch
    {
        HandleKind.TypeDefinition => NameOf(code, code.GetTypeDefinition((TypeDefinitionHandle)type)),
        HandleKind.TypeReference => NameOf(code, code.GetTypeReference((TypeReferenceHandle)type)),
        HandleKind.TypeSpecification => NameOfGeneric(code, code.GetBlobReader(code.GetTypeSpecification((TypeSpecificationHandle)type).Signature)),
        _ => "",
    };

    /// <summary>
    /// Metadata keeps the namespace only with the outermost type, so a nested one takes its outer
    /// name first: "Space.Outer.Inner".
    /// </summary>
    static string NameOf(MetadataReader code, TypeDefinition type) => type.GetDeclaringType() is { IsNil: false } outer
        ? $"{NameOf(code, code.GetTypeDefinition(outer))}.{code.GetString(type.Name)}"
        : $"{code.GetString(type.Namespace)}.{code.GetString(type.Name)}";

    /// <summary>
    /// Must build the same text as for a definition, or uses from another assembly would not match.
    /// Here the scope leads to the outer type.
    /// </summary>
    static string NameOf(MetadataReader code, TypeReference type) => type.ResolutionScope.Kind == HandleKind.TypeReference
        ? $"{NameOf(code, code.GetTypeReference((TypeReferenceHandle)type.ResolutionScope))}.{code.GetString(type.Name)}"
        : $"{code.GetString(type.Namespace)}.{code.GetString(type.Name)}";

    /// <summary>Of a list of boxers the list.</summary>
    static string NameOfGeneric(MetadataReader code, BlobReader signature)
    {
        // Arrays and other signatures have no type of ours to name.
        if (signature.ReadSignatureTypeCode() != SignatureTypeCode.GenericTypeInstance)
            return "";

        // Skips the mark for class or value type that stands before the type itself. The arguments
        // after it are left unread, so List<Boxer> gives "System.Collections.Generic.List`1", the
        // name its definition has.
        signature.ReadCompressedInteger();
        return NameOf(code, signature.ReadTypeHandle());
    }
}
