/*
 * Enciphers and deciphers 8-byte blocks with RC2, for callers that ask Make for a cipher and get
 * either this class or the system's. Spread turns the key into 64 round keys, and a Chain carries
 * them through one direction of work. A stream hands whole blocks to TransformBlock and then the
 * rest to TransformFinalBlock, which adds or strips the padding and resets the chain. Encrypt and
 * Decrypt work in the shared _words and _before, so one Chain can serve only one text at a time,
 * with its blocks in order.
 */
namespace Rules.Ciphers;

/// <summary>
/// RC2 as RFC 2268 describes it, in chained blocks with padding. All tables are written with it, and newer Linux systems keep it in a package that not
/// everybody has. Where the system knows the cipher, that is faster.
/// </summary>
public sealed class OwnRC2 : SymmetricAlgorithm
{
    /// <summary>
    /// Block counts bytes. Words counts 16-bit round keys, four for each of the 16 rounds; it has
    /// to stay a power of two, because Words - 1 serves as a bit mask.
    /// </summary>
    const int Block = 8, Words = 64;

    /// <summary>Digits of pi, by which the key is spread.</summary>
    static readonly byte[] _pi = Convert.FromHexString(
        "D978F9C419DDB5ED28E9FD794AA0D89DC67E37832B76538E624C6488448BFBA2179A59F587B34F1361456D8D09817D32BD8F40EB86B77B0BF09521225C6B4E82"
        + "54D66593CE60B21C7356C014A78CF1DC1275CA1F3BBEE4D1423DD430A33CB6266FBF0EDA4669075727F21D9BBC944303F811C7F690EF3EE706C3D52FC8661ED7"
        + "08E8EADE8052EEF784AA72AC354D6A2A961AD2715A1549744B9FD05E0418A4ECC2E0416E0F51CBCC2491AF50A1F47039997C3A8523B8B47AFC02365B25559731"
        + "2D5DFA98E38A92AE05DF2910676CBAC9D300E6CFE19EA82C6316013F58E289A90D38341BAB33FFB0BB480C5FB9B1CD2EC5F3DB47E5A59C770AA62068FE7FC1AD");

    static readonly bool _systemHasIt = AskSystem();

    /// <summary>
    /// Sizes are in bits: keys of 5 to 16 bytes, 16 unless another size is set. Mode and Padding
    /// are not read by the transforms, which always chain and pad.
    /// </summary>
    OwnRC2()
    {
        (LegalBlockSizesValue, LegalKeySizesValue) = ([new(64, 64, 0)], [new(40, 128, 8)]);
        (BlockSizeValue, KeySizeValue) = (64, 128);
    }

    /// <param name="own">Not even the system's, where there is one.</param>
    public static SymmetricAlgorithm Make(bool own = false) => own || !_systemHasIt ? new OwnRC2() : RC2.Create();

    public override ICryptoTransform CreateEncryptor(byte[] rgbKey, byte[]? rgbIV) => new Chain(Spread(rgbKey), rgbIV, isEncrypting: true);

    public override ICryptoTransform CreateDecryptor(byte[] rgbKey, byte[]? rgbIV) => new Chain(Spread(rgbKey), rgbIV, isEncrypting: false);

    public override void GenerateKey() => KeyValue = RandomNumberGenerator.GetBytes(KeySizeValue / 8);

    public override void GenerateIV() => IVValue = RandomNumberGenerator.GetBytes(Block);

    static bool AskSystem()
    {
        try
        {
            using var cipher = RC2.Create();
            // Making a decryptor too, with a random key, brings out a refusal that comes only when
            // the cipher is set up, so that it shows here and not at the first real text.
            using var first = cipher.CreateDecryptor();
            return true;
        }
        catch (Exception fault) when (fault is CryptographicException or PlatformNotSupportedException)
        {
            return false;
        }
    }

    /// <summary>
    /// Fills 128 bytes from the key, then reworks them backwards. With a 16-byte key, byte 16 comes
    /// from bytes 15 and 0, their sum wrapping at 256; then byte 112 is replaced, and bytes 111
    /// down to 0 follow, each from its right neighbour and the byte 16 places on.
    /// </summary>
    static ushort[] Spread(byte[] key)
    {
        var bytes = new byte[2 * Words];
        key.CopyTo(bytes, 0);
        for (var i = key.Length; i < bytes.Length; i++)
            bytes[i] = _pi[(byte)(bytes[i - 1] + bytes[i - key.Length])];
        var last = bytes.Length - key.Length;
        bytes[last] = _pi[bytes[last]];
        for (var i = last - 1; i >= 0; i--)
            bytes[i] = _pi[bytes[i + 1] ^ bytes[i + key.Length]];

        var words = new ushort[Words];
        for (var i = 0; i < Words; i++)
            words[i] = BinaryPrimitives.ReadUInt16LittleEndian(bytes.AsSpan(2 * i));
        return words;
    }

    /// <summary>Each block is mixed with the one before. After the end of a text it is ready for another one.</summary>
    sealed class Chain(ushort[] key, byte[]? start, bool isEncrypting) : ICryptoTransform
    {
        static readonly int[] _turns = [1, 2, 3, 5];

        /// <summary>
        /// Kept apart from _before, which moves on with each block, so that the next text can begin
        /// from the same value. A missing start block counts as eight zero bytes.
        /// </summary>
        readonly ulong _start = BinaryPrimitives.ReadUInt64LittleEndian(start ?? new byte[Block]);
        readonly ushort[] _words = new ushort[4];
        ulong _before = BinaryPrimitives.ReadUInt64LittleEndian(start ?? new byte[Block]);

        /// <summary>The last block of a text says how much of it is padding, so each waits until another one follows.</summary>
        ulong? _held;

        public bool CanReuseTransform => true;
        public bool CanTransformMultipleBlocks => true;
        public int InputBlockSize => Block;
        public int OutputBlockSize => Block;

        /// <summary>
        /// Expects whole blocks. Enciphering returns as many bytes as came in; deciphering lags one
        /// block behind, so a first call with 16 bytes returns 8 and a later one with 16 returns
        /// 16.
        /// </summary>
        public int TransformBlock(byte[] inputBuffer, int inputOffset, int inputCount, byte[] outputBuffer, int outputOffset)
        {
            var to = outputOffset;
            for (var i = 0; i < inputCount; i += Block)
            {
                var block = BinaryPrimitives.ReadUInt64LittleEndian(inputBuffer.AsSpan(inputOffset + i));
                var (ready, held) = isEncrypting ? (Encrypt(block), null) : (_held, (ulong?)Decrypt(block));
                _held = held;
                if (ready is not { } next)
                    continue;
                BinaryPrimitives.WriteUInt64LittleEndian(outputBuffer.AsSpan(to), next);
                to += Block;
            }
            return to - outputOffset;
        }

        public byte[] TransformFinalBlock(byte[] inputBuffer, int inputOffset, int inputCount)
        {
            var rest = inputBuffer.AsSpan(inputOffset, inputCount).ToArray();
            // Both ways still run blocks through the chain, so the state may be reset only after
            // them.
            var end = isEncrypting ? Close(rest) : Open(rest);
            (_before, _held) = (_start, null);
            return end;
        }

        public void Dispose()
        {
        }

        byte[] Close(byte[] rest)
        {
            // Runs from 1 to 8: 5 bytes left get three bytes of value 3, and a full or empty rest
            // gets a whole block of eights, so the reader always finds padding.
            var padding = Block - (rest.Length % Block);
            byte[] text = [.. rest, .. Enumerable.Repeat((byte)padding, padding)];
            TransformBlock(text, 0, text.Length, text, 0);
            return text;
        }

        byte[] Open(byte[] rest)
        {
            if (rest.Length % Block != 0)
                throw new CryptographicException("The text does not end with a whole block.");

            // One block more than came in, as a block held from an earlier call may come out as
            // well.
            var text = new byte[rest.Length + Block];
            var length = TransformBlock(rest, 0, rest.Length, text, 0);
            if (_held is not { } last)
                return [];

            BinaryPrimitives.WriteUInt64LittleEndian(text.AsSpan(length), last);
            length += Block;
            // The range is checked first, which keeps the slice within the last block. A 3 demands
            // that the last three bytes are all 3.
            var padding = text[length - 1];
            return padding is 0 or > Block || text.AsSpan(length - padding, padding).ContainsAnyExcept(padding)
                ? throw new CryptographicException("The text does not end with its padding.")
                : text[..(length - padding)];
        }

        ulong Encrypt(ulong block)
        {
            Split(block ^ _before);
            for (var (round, next) = (0, 0); round < 16; round++)
            {
                for (var i = 0; i < 4; i++)
                {
                    // The sum is cut to 16 bits. next runs through all 64 round keys, one per word
                    // and round.
                    var mixed = (ushort)(_words[i] + key[next++] + Others(i));
                    _words[i] = (ushort)((mixed << _turns[i]) | (mixed >> (16 - _turns[i])));
                }
                // After the fifth and eleventh rounds each word also gains a round key picked by
                // the low six bits of the word before it: 0x1234 picks key 52. Word 1 already sees
                // the changed word 0, so the order matters.
                for (var i = 0; i < 4 && round is 4 or 10; i++)
                    _words[i] += key[_words[(i + 3) & 3] & (Words - 1)];
            }
            return _before = Joined;
        }

        ulong Decrypt(ulong block)
        {
            Split(block);
            // Undoes Encrypt strictly backwards, in rounds, words and keys, so that each step sees
            // the same neighbours as when enciphering.
            for (var (round, next) = (15, Words - 1); round >= 0; round--)
            {
                for (var i = 3; i >= 0 && round is 4 or 10; i--)
                    _words[i] -= key[_words[(i + 3) & 3] & (Words - 1)];
                for (var i = 3; i >= 0; i--)
                {
                    var mixed = (ushort)((_words[i] >> _turns[i]) | (_words[i] << (16 - _turns[i])));
                    _words[i] = (ushort)(mixed - key[next--] - Others(i));
                }
            }
            var plain = Joined ^ _before;
            // The next block was mixed with this enciphered one, not with its plain text.
            _before = block;
            return plain;
        }

        /// <summary>
        /// Picks bit by bit: where the word before has a 1, the bit comes from the word two back,
        /// elsewhere from the one three back. Word i itself is not read, which is what lets Decrypt
        /// subtract the same value.
        /// </summary>
        int Others(int i)
        {
            var (one, two, three) = (_words[(i + 3) & 3], _words[(i + 2) & 3], _words[(i + 1) & 3]);
            return (one & two) + (~one & three);
        }

        void Split(ulong block)
        {
            for (var i = 0; i < 4; i++)
                _words[i] = (ushort)(block >> (16 * i));
        }

        ulong Joined => _words[0] | ((ulong)_words[1] << 16) | ((ulong)_words[2] << 32) | ((ulong)_words[3] << 48);
    }
}
