global using System.Collections;
global using System.Diagnostics.CodeAnalysis;
global using System.Globalization;
global using System.Net;
global using System.Numerics;
global using System.Reflection;
global using System.Runtime.CompilerServices;
global using System.Security.Cryptography;
global using System.Text;
global using Engine;
global using Game.App;
global using Game.App.Buses;
global using Game.App.Modes;
global using Game.App.Startup;
global using Game.Core;
global using Game.Data;
global using Game.Features;
global using Game.Features.Achievements;
global using Game.Features.Bosses;
global using Game.Features.Characters;
global using Game.Features.Clans;
global using Game.Features.Events;
global using Game.Features.Gear;
global using Game.Features.Guides;
global using Game.Features.Gym;
global using Game.Features.Items;
global using Game.Features.Leagues;
global using Game.Features.Lobby;
global using Game.Features.Mail;
global using Game.Features.Passes;
global using Game.Features.Shop;
global using Game.Features.Social;
global using Game.Features.Story;
global using Game.Features.Training;
global using Game.Fight;
global using Game.Fight.Ai;
global using Game.Fight.Boxer;
global using Game.Fight.Rules;
global using Game.Fight.Skills;
global using Game.Fight.Special;
global using Game.Match;
global using Game.Match.Hud;
global using Game.Model;
global using Game.Model.Stats;
global using Game.Net;
global using Game.Platform;
global using Game.Platform.Events;
global using Game.Replay;
global using Game.Resources;
global using Game.Telemetry;
global using Game.UI;
global using Game.UI.Framework;
global using Game.UI.Widgets;
global using QuorinsKit;
global using QuorinsKit.Channel;
global using Rules;
global using Velmora;
global using Velmora.Game;
global using Velmora.SceneManagement;
global using Velmora.SocialPlatforms;
global using Velmora.UI;
global using Velmora.Util;
global using MatchType = Rules.Modes.MatchType;

// The rooms of this house, so that each can be named before anything stands in it.
namespace Game.App { }
namespace Game.Core { }
namespace Game.Data { }
namespace Game.Features { }
namespace Game.Fight { }
namespace Game.Fight.Ai { }
namespace Game.Fight.Boxer { }
namespace Game.Fight.Skills { }
namespace Game.Fight.Special { }
namespace Game.Match { }
namespace Game.Model { }
namespace Game.Model.Stats { }
namespace Game.Net { }
namespace Game.Platform { }
namespace Game.Replay { }
namespace Game.Resources { }
namespace Game.Telemetry { }
namespace Game.UI { }
namespace Game.UI.Framework { }
namespace Game.UI.Widgets { }
namespace QuorinsKit { }
namespace Velmora { }
namespace Velmora.Game { }
namespace Velmora.SocialPlatforms { }
namespace Velmora.UI { }
namespace Velmora.Util { }
