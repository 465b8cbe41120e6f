global using System.Buffers;
global using System.Collections;
global using System.Collections.Concurrent;
global using System.Diagnostics.CodeAnalysis;
global using System.Globalization;
global using System.Reflection;
global using System.Text;
